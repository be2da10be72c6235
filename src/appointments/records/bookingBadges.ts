import { EVENT_TYPE } from "../../../contracts/bookings.ts";
import { PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking, BookingCustomer } from "../../../contracts/records/Booking.ts";
import { listOpenParts, listSaleLinks } from "../../../rules/visitParts.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { timestampToZonedDateTime } from "../../core/time/timeValues.ts";
import type { BookingBadgeKey } from "./BOOKING_BADGE_PRESETS.ts";

/** In seconds. */
const NEW_FOR = 3600;

/** Changed within the last hour. */
export const wasChangedLately = ({ updatedAt = 0 }: Booking): boolean => updatedAt > nowInSeconds() - NEW_FOR;

/** In the order in which they show. A tile has no room for those that tell the time. */
export function listBookingBadges(booking: Booking, timeZone: string, isCompact = false): BookingBadgeKey[] {
  const { type, subType, status, attendanceStatus, startTime, endTime, payments, customers } = booking;
  const isNew = !isCompact && wasChangedLately(booking) && "NEW";
  if (type === EVENT_TYPE.Blocker) return keepKnown([isNew, subType]);
  return keepKnown([
    !isCompact && Boolean(endTime && endTime < nowInSeconds()) && "PAST",
    isNew,
    attendanceStatus,
    status,
    subType,
    payments?.some(({ purpose }) => purpose === PAYMENT_PURPOSE.DEPOSIT) && "DEPOSIT_PAID",
    findPaidBadge(booking),
    customers?.some((customer) => isBirthdayInBookingMonth(customer, startTime, timeZone)) && "BIRTHDAY",
  ]);
}

/** Once all guests have been paid for, whatever is open was booked since, or is still to be taken from a pass. */
function findPaidBadge(booking: Booking): BookingBadgeKey | false {
  const sales = listSaleLinks(booking);
  if (sales.length === 0) return false;
  if (listOpenParts(booking).length === 0) return "PAID";
  const paidGuests = sales.reduce((sum, { places = 1 }) => sum + places, 0);
  return paidGuests < (booking.customers?.length ?? 0) ? "PAID_IN_PART" : "CHANGED_AFTER_PAYMENT";
}

export function isBirthdayInBookingMonth(
  { birthdayMonthDay }: BookingCustomer,
  startTime: number | undefined,
  timeZone: string,
): boolean {
  if (!birthdayMonthDay || !startTime || !Number.isFinite(startTime)) return false;
  return Number(birthdayMonthDay.split("-")[0]) === timestampToZonedDateTime(startTime, timeZone).month;
}

export const keepKnown = (keys: (BookingBadgeKey | false | undefined)[]): BookingBadgeKey[] =>
  keys.flatMap((key) => key || []);
