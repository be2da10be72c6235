// Keeps the date of each customer's last booking true to the bookings.
import { ATTENDANCE_STATUS, BOOKING_STATUS, EVENT_TYPE } from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { listBookingsOf } from "./moveActivity.ts";

type Visit = Pick<Booking, "type" | "status" | "attendanceStatus" | "startTime">;

/**
 * Works it out anew, coming visits included. To be called after each write of a booking that they are or were on. One
 * that was `added` can only make it later, so the others need not be searched.
 */
export function refreshLastBooking(
  store: RecordStore,
  businessId: string,
  customerIds: string[],
  added?: Booking,
): void {
  for (const customerId of new Set(customerIds)) {
    const { lastBookingDate: startTime, olderBookingDate } =
      shelfOf(store, "customers").get(businessId, customerId) ?? {};
    const isSearched = added === undefined || olderBookingDate === undefined;
    const theirs = isSearched ? listBookingsOf(store, businessId, customerId) : [added, { startTime }];
    keepLastBooking(store, businessId, customerId, theirs);
  }
}

/** The same for all customers with bookings, which are read only once. */
export function refreshEveryLastBooking(store: RecordStore, businessId: string): void {
  const byCustomer = new Map<string, Booking[]>();
  for (const booking of shelfOf(store, "bookings").list(businessId)) {
    for (const customerId of booking.customerIds ?? []) {
      byCustomer.set(customerId, [...(byCustomer.get(customerId) ?? []), booking]);
    }
  }
  for (const [customerId, theirs] of byCustomer) keepLastBooking(store, businessId, customerId, theirs);
}

function keepLastBooking(store: RecordStore, businessId: string, customerId: string, theirs: Visit[]): void {
  const customers = shelfOf(store, "customers");
  const customer = customers.get(businessId, customerId);
  if (customer === undefined) return;
  const { lastBookingDate: known = 0 } = customer;
  const isExplained = theirs.some(({ startTime }) => startTime === known);
  const { olderBookingDate = isExplained ? 0 : known } = customer;
  const visits = theirs.filter(countsAsVisit).map(({ startTime = 0 }) => startTime);
  const lastBookingDate = Math.max(olderBookingDate, ...visits) || undefined;
  customers.put(businessId, customerId, { ...customer, lastBookingDate, olderBookingDate });
}

const countsAsVisit = ({ type, status, attendanceStatus }: Visit) =>
  type !== EVENT_TYPE.Blocker &&
  status !== BOOKING_STATUS.CANCELLED &&
  attendanceStatus !== ATTENDANCE_STATUS.NO_SHOW;
