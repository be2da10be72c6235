// Which bookings the tiles count and the lists show.
import { BOOKING_STATUS, BOOKING_TYPE, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { endOfDayTimestamp, startOfDayTimestamp } from "../../core/time/timeBoundaries.ts";
import { BOOKING_TYPE_TO_EVENT_TYPE } from "../../core/values/bookingValues.ts";

/** The present, in the business's zone. */
export interface Moment {
  timestamp: number;
  timeZone: string;
}

const DAY = 86_400;

/** The confirmed appointments that start, or were made, on that day. */
export const countAppointments = (
  bookings: readonly Booking[],
  time: "startTime" | "createdAt",
  today: Moment,
) =>
  keepOfDay(bookings, time, today).filter(
    ({ status, subType }) =>
      status === BOOKING_STATUS.CONFIRMED &&
      BOOKING_TYPE_TO_EVENT_TYPE[subType ?? BOOKING_TYPE.AdminBooking] === EVENT_TYPE.Appointment,
  ).length;

export const listTodaysBookings = (
  bookings: readonly Booking[],
  today: Moment,
  { staffId, showCancelled }: { staffId: string | undefined; showCancelled: boolean },
) =>
  keepOfDay(bookings, "startTime", today)
    .filter(({ staffIds }) => staffId === undefined || staffIds?.includes(staffId))
    .filter(({ status }) => showCancelled || status !== BOOKING_STATUS.CANCELLED)
    .sort((one, other) => (one.startTime ?? 0) - (other.startTime ?? 0));

export const listBookingUpdates = (bookings: readonly Booking[], now: number) =>
  bookings.filter(({ updatedAt = 0 }) => now - updatedAt < DAY).sort(latestChangeFirst);

export const listBookingsTrail = (bookings: readonly Booking[]) =>
  bookings.filter(({ audit }) => audit?.length).sort(latestChangeFirst);

/** What the member has made, or works on. */
export const keepOwnBookings = (bookings: readonly Booking[], userId: string) =>
  bookings.filter(({ createdBy, staffIds }) => createdBy === userId || staffIds?.includes(userId));

const latestChangeFirst = (one: Booking, other: Booking) => (other.updatedAt ?? 0) - (one.updatedAt ?? 0);

function keepOfDay(bookings: readonly Booking[], time: "startTime" | "createdAt", day: Moment): Booking[] {
  const [start, end] = [startOfDayTimestamp(day), endOfDayTimestamp(day)];
  return bookings.filter(({ [time]: at = 0 }) => at >= start && at <= end);
}
