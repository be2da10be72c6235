// Which bookings count as today's, as waiting and as upcoming, on every page that shows them.
import { BOOKING_STATUS, EVENT_TYPE } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { endOfDayTimestamp, startOfDayTimestamp } from "../../core/time/timeBoundaries.ts";

/** The present, in the business's zone. */
export interface Moment {
  timestamp: number;
  timeZone: string;
}

const UPCOMING_LIMIT = 15;

/** Those that start, or were made, on that day. */
export function keepOfDay(
  bookings: readonly Booking[],
  time: "startTime" | "createdAt",
  day: Moment,
): Booking[] {
  const [start, end] = [startOfDayTimestamp(day), endOfDayTimestamp(day)];
  return bookings.filter(({ [time]: at = 0 }) => at >= start && at <= end);
}

/** Only confirmed appointments count; the lists behind the figures are filtered in the same way. */
export const countAppointments = (
  bookings: readonly Booking[],
  time: "startTime" | "createdAt",
  today: Moment,
): number =>
  keepOfDay(bookings, time, today).filter(
    ({ status, type }) => status === BOOKING_STATUS.CONFIRMED && type === EVENT_TYPE.Appointment,
  ).length;

export const isPending = ({ status }: Booking): boolean =>
  status === BOOKING_STATUS.PENDING_BILLPLZ_PAYMENT || status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT;

/** Those that wait for approval: first what comes next, then what has passed unanswered, the latest first. */
export function listPending(bookings: readonly Booking[], now: number): Booking[] {
  const pending = bookings.filter(isPending).sort(earliestFirst);
  const isAhead = ({ startTime = 0 }: Booking) => startTime >= now;
  return [...pending.filter(isAhead), ...pending.filter((booking) => !isAhead(booking)).reverse()];
}

/** The appointments that start next, the earliest first. */
export const listUpcoming = (bookings: readonly Booking[], now: number): Booking[] =>
  bookings
    .filter(({ startTime = 0 }) => startTime >= now)
    .filter(({ status, type }) => status !== BOOKING_STATUS.CANCELLED && type !== EVENT_TYPE.Blocker)
    .sort(earliestFirst)
    .slice(0, UPCOMING_LIMIT);

export const latestChangeFirst = (one: Booking, other: Booking) =>
  (other.updatedAt ?? 0) - (one.updatedAt ?? 0);

export const earliestFirst = (one: Booking, other: Booking) => (one.startTime ?? 0) - (other.startTime ?? 0);
