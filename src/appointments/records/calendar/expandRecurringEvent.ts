// A repeating blocker is stored once; its days come from its rule, its times of day from the record.
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { getRecurrenceOccurrences } from "../../../core/time/recurrenceRules.ts";
import { hasRecurrenceRule, zonedPartsToUtcDate } from "../../../core/time/recurrenceTimes.ts";
import { timestampToZonedDateTime } from "../../../core/time/timeValues.ts";
import type { DeviceBooking } from "../BookingFormValues.ts";
import { moveSlotToDate } from "../bookingPayloads.ts";

interface Expansion {
  fromDateTime: number;
  toDateTime: number;
  recurringEvent: Booking;
  timeZone: string;
  generateId?: (event: Booking, startTime: number) => string;
}

/** A rule that cannot be read has no occurrences. An event without a rule or without times shows once. */
export function expandRecurringEvent(expansion: Expansion): DeviceBooking[] {
  const { recurringEvent: event, timeZone, generateId = (_, startTime) => String(startTime) } = expansion;
  const { rrule, startTime, endTime } = event;
  if (!hasRecurrenceRule(rrule) || !startTime || !endTime) {
    return [{ ...event, displayId: generateId(event, startTime ?? 0) }];
  }
  const onWallClock = (time: number) => zonedPartsToUtcDate(timestampToZonedDateTime(time, timeZone));
  const days = getRecurrenceOccurrences(
    rrule,
    onWallClock(expansion.fromDateTime),
    onWallClock(expansion.toDateTime),
  ).map((occurrence) => occurrence.toISOString().slice(0, 10));
  return [...new Set(days)].map((dateStr) => {
    const slot = moveSlotToDate({ startTime, endTime }, dateStr, timeZone);
    const times = { startTime: slot.startTime ?? startTime, endTime: slot.endTime ?? endTime };
    return { ...event, ...times, displayId: generateId(event, times.startTime) };
  });
}

/** Tells a booking, or one occurrence of it, from all others, also after a reload. */
export const keyOfBooking = ({ bookingId, displayId }: DeviceBooking): string =>
  displayId === undefined ? bookingId : `${bookingId} ${displayId}`;
