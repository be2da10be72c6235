// From the values of a booking's form to the body of its write.
import { parseDate, toCalendarDate, type ZonedDateTime } from "@internationalized/date";
import { BOOKING_OPERATION, BOOKING_STATUS, BOOKING_TYPE } from "../../../contracts/bookings.ts";
import type { BookingWriteEnvelope } from "../../../contracts/records/Booking.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import { BOOKING_TYPE_TO_EVENT_TYPE } from "../../core/values/bookingValues.ts";
import { type BookingFormValues, type BookingSlot, isNewBooking } from "./BookingFormValues.ts";

/** To the two questions of a save. */
export interface SaveAnswers {
  /** Missing until the person has been asked. */
  notifyCustomer?: boolean | undefined;
  bypassWarning?: boolean | undefined;
}

/**
 * The form's own fields go into `data` first and the computed ones after them, so that a computed
 * value wins wherever both have the same key. A new booking is written as CONFIRMED whatever
 * status the form holds; an edited one keeps its status unless that is empty. Throws, through
 * `resolveEventSlotTimes`, if the slot lacks a time.
 */
export function buildBookingPayload(
  values: BookingFormValues,
  answers: SaveAnswers = {},
): BookingWriteEnvelope {
  const { startTime, endTime, duration } = resolveEventSlotTimes(values);
  const { status, subType = BOOKING_TYPE.AdminBooking, cart, staffs, customers } = values;
  const isNew = isNewBooking(values);
  // A field that is not listed in FORM_ONLY_FIELDS is sent under its own name, so one added to the
  // form only for display has to be listed there.
  const fields = Object.entries(values).filter(([field]) => !FORM_ONLY_FIELDS.has(field));
  return {
    data: {
      ...Object.fromEntries(fields),
      type: values.type ?? BOOKING_TYPE_TO_EVENT_TYPE[subType],
      subType,
      startTime,
      endTime,
      totalDuration: duration,
      status: isNew || !status ? BOOKING_STATUS.CONFIRMED : status,
      cart: { ...cart, itemIds: listIds(cart?.items, "id") },
      staffIds: listIds(staffs, "staffId"),
      customerIds: listIds(customers, "customerId"),
    },
    options: { ...answers, operation: isNew ? BOOKING_OPERATION.ADD : BOOKING_OPERATION.UPDATE },
  };
}

export function resolveEventSlotTimes(values: Pick<BookingFormValues, "slot" | "dateStr" | "timeZone">): {
  startTime: number;
  endTime: number;
  duration: string;
} {
  const { slot, dateStr, timeZone } = values;
  const moved = slot && dateStr ? moveSlotToDate(slot, dateStr, timeZone || DEFAULT_TIME_ZONE) : slot;
  const { startTime, endTime } = moved ?? {};
  // Zero counts as missing too, as does the null that `moveSlotToDate` gives for an absent time.
  if (!startTime || !endTime) throw new Error("error with issue");
  return { startTime, endTime, duration: writeSeconds(endTime - startTime) };
}

/** Keeps both times of day. What ended on a later day than it began still does. */
export function moveSlotToDate(slot: BookingSlot, dateStr: string, timeZone: string): BookingSlot {
  const [start, end] = [slot.startTime, slot.endTime].map((time) =>
    time ? timestampToZonedDateTime(time, timeZone) : undefined,
  );
  const first = start ?? end;
  // `compare` gives the distance in days, not just a sign. A slot from 10 March 22:00 to 11 March
  // 01:00, moved to 12 March, gets 2 days: 12 March 22:00 to 13 March 01:00.
  const days = first ? parseDate(dateStr).compare(toCalendarDate(first)) : 0;
  // Days are added to the zoned time, not as 86400 seconds each, so the hour stays the same when
  // the clocks change in between.
  const move = (time: ZonedDateTime | undefined) => (time ? toTimestamp(time.add({ days })) : null);
  return { ...slot, startTime: move(start), endTime: move(end) };
}

const FORM_ONLY_FIELDS = new Set([
  "dateStr",
  "slot",
  "draftId",
  "slotsPerBooking",
  "hydrationState",
  "stackOrder",
  "displayId",
  "columnIndex",
  "totalColumns",
]);

/** Those that are not empty. */
export const listIds = <Field extends string>(
  entries: readonly Partial<Record<Field, string>>[] | undefined,
  field: Field,
): string[] => entries?.flatMap((entry) => entry[field] || []) ?? [];

/**
 * An ISO 8601 duration without its empty parts: 5400 becomes PT1H30M, and 0 becomes PT0S. Hours
 * are not carried into days, so 90000 is PT25H.
 */
function writeSeconds(total: number): string {
  const parts = { H: Math.trunc(total / 3600), M: Math.trunc((total % 3600) / 60), S: total % 60 };
  const written = Object.entries(parts).map(([letter, amount]) => (amount ? `${amount}${letter}` : ""));
  return `PT${written.join("") || "0S"}`;
}
