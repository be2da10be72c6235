// Keeps the date of each customer's last booking true to the bookings.
import { ATTENDANCE_STATUS, BOOKING_STATUS, EVENT_TYPE } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { RecordStore } from "../RecordStore.ts";
import type { RecordFilter } from "../recordFilters.ts";
import { shelfOf } from "../shelfOf.ts";

const COUNTS_AS_VISIT: RecordFilter[] = [
  { fields: ["type"], operator: LIST_OPERATOR.DIFFERS, value: EVENT_TYPE.Blocker },
  { fields: ["status"], operator: LIST_OPERATOR.DIFFERS, value: BOOKING_STATUS.CANCELLED },
  { fields: ["attendanceStatus"], operator: LIST_OPERATOR.DIFFERS, value: ATTENDANCE_STATUS.NO_SHOW },
];

/** Works it out anew, coming visits included. To be called after each write of a booking that they are or were on. */
export function refreshLastBooking(store: RecordStore, businessId: string, customerIds: string[]): void {
  const customers = shelfOf(store, "customers");
  const bookings = shelfOf(store, "bookings");
  for (const customerId of new Set(customerIds)) {
    const customer = customers.get(businessId, customerId);
    if (customer === undefined) continue;
    const isHers = { fields: ["customerIds"], operator: LIST_OPERATOR.EQUALS, value: customerId };
    const { lastBookingDate: known = 0 } = customer;
    const isExplained = () => bookings.count(businessId, { from: known, to: known, filters: [isHers] }) > 0;
    const { olderBookingDate = isExplained() ? 0 : known } = customer;
    const filters = [isHers, ...COUNTS_AS_VISIT];
    const [latest] = bookings.list(businessId, { newestFirst: true, limit: 1, filters });
    const lastBookingDate = Math.max(olderBookingDate, latest?.startTime ?? 0) || undefined;
    customers.put(businessId, customerId, { ...customer, lastBookingDate, olderBookingDate });
  }
}
