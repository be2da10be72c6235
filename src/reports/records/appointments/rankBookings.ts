// Who and what is booked most, and when.
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import type { BookingsById } from "./computeBookingsReportData.ts";

const RANKED = 10;

export interface Ranked {
  name: string;
  count: number;
}

/** The one that comes first, of several with as many bookings. */
export function findMostBooked(groups: BookingsById): string | undefined {
  let most: [id: string | undefined, count: number] = [undefined, 0];
  for (const [id, { length }] of groups) if (id && length > most[1]) most = [id, length];
  return most[0];
}

const rankByBookings = (groups: BookingsById, nameOf: (id: string) => string): Ranked[] =>
  Array.from(groups, ([id, { length }]) => ({ name: nameOf(id), count: length })).sort(
    (one, other) => other.count - one.count,
  );

export const rankServices = (
  groups: BookingsById,
  nameOf: (id: string) => string | undefined,
  unknown: string,
) => rankByBookings(groups, (id) => nameOf(id) || unknown).slice(0, RANKED);

export const rankCustomers = (groups: BookingsById, unknown: string) =>
  rankByBookings(groups, (id) => findCustomerName(groups, id) || unknown)
    .filter(({ name }) => name !== unknown)
    .slice(0, RANKED);

/** As the customer's first booking has it. */
export const findCustomerName = (groups: BookingsById, id: string | undefined): string | undefined =>
  groups.get(id ?? "")?.[0]?.customers?.find(({ customerId }) => customerId === id)?.name;

/** How often each member was asked for, and how often they were booked. */
export const countServed = (groups: BookingsById) =>
  Array.from(groups, ([memberId, bookings]) => ({
    memberId,
    requested: bookings.filter(({ requestedStaffIds }) => requestedStaffIds?.includes(memberId)).length,
    served: bookings.length,
  }));

/** Days of the zone, each as the Unix seconds of its start. Those without bookings are missing. */
export function countByDay(bookings: readonly Booking[], timeZone: string) {
  const days = Map.groupBy(listStarts(bookings), (start) => TimeService.startOfDay(start, timeZone));
  return Array.from(days, ([day, { length }]) => ({ day, count: length })).sort(
    (one, other) => one.day - other.day,
  );
}

/** Hours of the zone's clock, from 0 to 23. */
export function countByHour(bookings: readonly Booking[], timeZone: string) {
  const hours = Map.groupBy(listStarts(bookings), (start) =>
    Number(TimeService.format(start, timeZone, { format: TimeFormat.CUSTOM, customFormat: "H" })),
  );
  return Array.from(hours, ([hour, { length }]) => ({ hour, count: length })).sort(
    (one, other) => one.hour - other.hour,
  );
}

const listStarts = (bookings: readonly Booking[]) => bookings.flatMap(({ startTime }) => startTime || []);

/** Each once. */
export const listServiceBookings = (groups: BookingsById): Booking[] => [
  ...new Map([...groups.values()].flat().map((booking) => [booking.bookingId, booking])).values(),
];
