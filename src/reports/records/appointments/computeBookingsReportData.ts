import {
  ATTENDANCE_STATUS,
  BOOKING_STATUS,
  BOOKING_TYPE,
  EVENT_TYPE,
} from "../../../../contracts/bookings.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { isPending } from "../../../appointments/records/summariseBookings.ts";
import { BOOKING_TYPE_TO_EVENT_TYPE } from "../../../core/values/bookingValues.ts";

/** Holds a booking once for each time that it names the key, in the order of the bookings. */
export type BookingsById = ReadonlyMap<string, readonly Booking[]>;

/** How many bookings there are of each kind, and whose they are. */
export interface BookingsReportData {
  /** Confirmed ones alone. */
  noOfAppointments: number;
  noOfCancellations: number;
  noOfPendingPayment: number;
  /** Whatever their status. */
  noOfNoShows: number;
  noOfAdminBookings: number;
  noOfCustomerBookings: number;
  BookingsByCustomers: BookingsById;
  BookingsByService: BookingsById;
  /** By the members who serve them. */
  BookingsByMember: BookingsById;
}

/** A member's lunch and a day on which the branch is closed are no appointments. */
export const leaveOutBlockers = (bookings: readonly Booking[]): Booking[] =>
  bookings.filter(
    ({ type, subType }) =>
      type !== EVENT_TYPE.Blocker &&
      BOOKING_TYPE_TO_EVENT_TYPE[subType ?? BOOKING_TYPE.AdminBooking] !== EVENT_TYPE.Blocker,
  );

export function computeBookingsReportData(bookings: readonly Booking[] = []): BookingsReportData {
  const countWhere = (matches: (booking: Booking) => boolean) => bookings.filter(matches).length;
  return {
    noOfAppointments: countWhere(({ status }) => status === BOOKING_STATUS.CONFIRMED),
    noOfCancellations: countWhere(({ status }) => status === BOOKING_STATUS.CANCELLED),
    noOfPendingPayment: countWhere(isPending),
    noOfNoShows: countWhere(({ attendanceStatus }) => attendanceStatus === ATTENDANCE_STATUS.NO_SHOW),
    noOfAdminBookings: countWhere(({ subType }) => subType === BOOKING_TYPE.AdminBooking),
    noOfCustomerBookings: countWhere(({ subType }) => subType === BOOKING_TYPE.CustomerBooking),
    BookingsByCustomers: groupByIds(bookings, ({ customerIds }) => customerIds),
    BookingsByService: groupByIds(bookings, ({ cart }) => cart?.items?.flatMap(({ id }) => (id ? [id] : []))),
    BookingsByMember: groupByIds(bookings, ({ staffIds }) => staffIds),
  };
}

function groupByIds(
  bookings: readonly Booking[],
  listIds: (booking: Booking) => string[] | undefined,
): BookingsById {
  const groups = new Map<string, Booking[]>();
  for (const booking of bookings) {
    for (const id of listIds(booking) ?? []) {
      const group = groups.get(id) ?? [];
      group.push(booking);
      groups.set(id, group);
    }
  }
  return groups;
}
