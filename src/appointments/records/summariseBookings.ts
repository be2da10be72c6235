// The figures of the appointments' overview. Times are Unix seconds.
import { BOOKING_STATUS } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { TimeService } from "../../core/time/TimeService.ts";

const UPCOMING_LIMIT = 15;

export function countOnDay(
  bookings: readonly Booking[],
  field: "createdAt" | "startTime",
  { now, timeZone }: { now: number; timeZone: string },
): number {
  const [from, to] = [TimeService.startOfDay(now, timeZone), TimeService.endOfDay(now, timeZone)];
  return bookings.filter(({ [field]: time = 0 }) => time >= from && time <= to).length;
}

export const countPending = (bookings: readonly Booking[]): number =>
  bookings.filter(
    ({ status }) =>
      status === BOOKING_STATUS.PENDING_BILLPLZ_PAYMENT || status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT,
  ).length;

/** Those that start next, the earliest first. */
export const listUpcoming = (bookings: readonly Booking[], now: number): Booking[] =>
  bookings
    .filter(({ startTime = 0 }) => startTime >= now)
    .sort((one, other) => (one.startTime ?? 0) - (other.startTime ?? 0))
    .slice(0, UPCOMING_LIMIT);
