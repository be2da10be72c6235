// Which bookings the lists show.
import { BOOKING_STATUS } from "../../../contracts/bookings.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import {
  earliestFirst,
  keepOfDay,
  latestChangeFirst,
  type Moment,
} from "../../appointments/records/summariseBookings.ts";

const DAY = 86_400;

/**
 * Without a staffId everybody's bookings are listed; with one, a booking that has no staffIds
 * drops out. The sort works on the new array from filter, so the shared list keeps its order.
 */
export const listTodaysBookings = (
  bookings: readonly Booking[],
  today: Moment,
  { staffId, showCancelled }: { staffId: string | undefined; showCancelled: boolean },
) =>
  keepOfDay(bookings, "startTime", today)
    .filter(({ staffIds }) => staffId === undefined || staffIds?.includes(staffId))
    .filter(({ status }) => showCancelled || status !== BOOKING_STATUS.CANCELLED)
    .sort(earliestFirst);

/**
 * Both times are in seconds. A change 86,399 seconds ago is listed, one of exactly 86,400 is not.
 * A booking without updatedAt counts as changed at 0 and so drops out.
 */
export const listBookingUpdates = (bookings: readonly Booking[], now: number) =>
  bookings.filter(({ updatedAt = 0 }) => now - updatedAt < DAY).sort(latestChangeFirst);

/**
 * A missing and an empty audit both leave the booking out.
 */
export const listBookingsTrail = (bookings: readonly Booking[]) =>
  bookings.filter(({ audit }) => audit?.length).sort(latestChangeFirst);

/** What the member has made, or works on. */
export const keepOwnBookings = (bookings: readonly Booking[], userId: string) =>
  bookings.filter(({ createdBy, staffIds }) => createdBy === userId || staffIds?.includes(userId));
