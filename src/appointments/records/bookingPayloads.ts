// From the values of a booking's form to the body of its write.
import { parseDate, toCalendarDate, type ZonedDateTime } from "@internationalized/date";
import { BOOKING_OPERATION, BOOKING_STATUS, BOOKING_TYPE } from "../../../contracts/bookings.ts";
import type { Booking, BookingWriteEnvelope } from "../../../contracts/records/Booking.ts";
import type { Branch } from "../../../contracts/records/Branch.ts";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import { BOOKING_TYPE_TO_EVENT_TYPE } from "../../core/values/bookingValues.ts";
import type { BookingFormValues, BookingSlot } from "./BookingFormValues.ts";

/** For the calendar's editor. */
export function buildCalendarBookingPayload(
  values: BookingFormValues,
  businessId: string,
  branch: Branch | null | undefined,
): BookingWriteEnvelope {
  const { operation = BOOKING_OPERATION.UPDATE, notifyCustomer, bypassWarning } = values;
  const subType = values.subType ?? BOOKING_TYPE.AdminBooking;
  const alwaysSends = branch?.schedulingSettings?.alwaysSendBookingConfirmation === "alwaysSend";
  return {
    data: {
      ...toRecord(values, operation),
      businessId: values.businessId ?? businessId,
      branchId: values.branchId ?? branch?.branchId,
      type: values.type ?? BOOKING_TYPE_TO_EVENT_TYPE[subType],
      subType,
    },
    options: { notifyCustomer: notifyCustomer ?? alwaysSends, operation, bypassWarning },
  };
}

/** For the appointment pages, which put zone, business and branch into the values. */
export function sanitiseForm(values: BookingFormValues): BookingWriteEnvelope {
  const { operation = BOOKING_OPERATION.ADD, notifyCustomer, bypassWarning } = values;
  return {
    data: toRecord(values, operation, "UTC"),
    options: { notifyCustomer: notifyCustomer ?? undefined, operation, bypassWarning },
  };
}

export function resolveEventSlotTimes(
  { slot, dateStr, timeZone }: Pick<BookingFormValues, "slot" | "dateStr" | "timeZone">,
  defaultZone = DEFAULT_TIME_ZONE,
): { startTime: number; endTime: number; duration: string } {
  const moved = slot && dateStr ? moveSlotToDate(slot, dateStr, timeZone || defaultZone) : slot;
  const { startTime, endTime } = moved ?? {};
  if (!startTime || !endTime) throw new Error("error with issue");
  return { startTime, endTime, duration: writeSeconds(endTime - startTime) };
}

/** Keeps both times of day. What ended on a later day than it began still does. */
export function moveSlotToDate(slot: BookingSlot, dateStr: string, timeZone: string): BookingSlot {
  const [start, end] = [slot.startTime, slot.endTime].map((time) =>
    time ? timestampToZonedDateTime(time, timeZone) : undefined,
  );
  const first = start ?? end;
  const days = first ? parseDate(dateStr).compare(toCalendarDate(first)) : 0;
  const move = (time: ZonedDateTime | undefined) => (time ? toTimestamp(time.add({ days })) : null);
  return { startTime: move(start), endTime: move(end) };
}

const FORM_ONLY_FIELDS = new Set([
  ...["dateStr", "slot", "operation", "notifyCustomer", "bypassWarning", "draftId", "slotsPerBooking"],
  ...["hydrationState", "stackOrder", "displayId", "columnIndex", "totalColumns"],
]);

function toRecord(values: BookingFormValues, operation: BOOKING_OPERATION, defaultZone?: string) {
  const { startTime, endTime, duration } = resolveEventSlotTimes(values, defaultZone);
  const { status, cart, staffs, customers } = values;
  const fields = Object.entries(values).filter(([field]) => !FORM_ONLY_FIELDS.has(field));
  return {
    ...Object.fromEntries(fields),
    startTime,
    endTime,
    totalDuration: duration,
    status: operation === BOOKING_OPERATION.ADD || !status ? BOOKING_STATUS.CONFIRMED : status,
    cart: { ...cart, itemIds: listIds(cart?.items, "id") },
    staffIds: listIds(staffs, "staffId"),
    customerIds: listIds(customers, "customerId"),
  } satisfies Partial<Booking>;
}

/** Those that are not empty. */
export const listIds = <Field extends string>(
  entries: readonly Partial<Record<Field, string>>[] | undefined,
  field: Field,
): string[] => entries?.flatMap((entry) => entry[field] || []) ?? [];

function writeSeconds(total: number): string {
  const parts = { H: Math.trunc(total / 3600), M: Math.trunc((total % 3600) / 60), S: total % 60 };
  const written = Object.entries(parts).map(([letter, amount]) => (amount ? `${amount}${letter}` : ""));
  return `PT${written.join("") || "0S"}`;
}
