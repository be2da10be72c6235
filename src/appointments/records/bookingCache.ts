// Keeps everything that shows bookings in step with a write.
import type { QueryClient, QueryKey } from "@tanstack/react-query";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { dataSetOf } from "../../core/cache/dataSetOf.ts";
import { changeInPages, dropFromPages, findInPages } from "../../core/cache/pagedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { hasRecurrenceRule } from "../../core/time/recurrenceTimes.ts";
import type { BranchAddress } from "./bookingCalls.ts";

const { bookings, customers, appointments, paymentDetails, payments, calendar, dashboard } = QUERY_KEYS;

const LISTS_AROUND_NOW = [bookings.comingThisWeek, bookings.withSpecialStatus, bookings.recentlyUpdated].map(
  (buildKey) => dataSetOf(buildKey(null, null)),
);

const PAGED_LISTS = [appointments.table(null, ""), customers.bookings(null, null, null)].map(dataSetOf);

const SHOWING_BOOKINGS: QueryKey[] = [
  bookings.all,
  ...LISTS_AROUND_NOW,
  dataSetOf(bookings.availableSlots(null, "")),
  dataSetOf(bookings.reports(null, null, 0, 0)),
  ...PAGED_LISTS,
  dataSetOf(paymentDetails.booking(null, null)),
  dataSetOf(dashboard.branchCapacity(null, null, "")),
  // It tells when each of them was last there.
  dataSetOf(customers.table(null, "")),
  calendar.events,
  dashboard.stats,
];

/** Those in the middle of a run of writes. */
const holding = new WeakSet<QueryClient>();

/** For many writes at once: each would have every loaded page of every list read again. */
export async function refreshOnceAfter<Result>(queryClient: QueryClient, writes: () => Promise<Result>) {
  holding.add(queryClient);
  try {
    return await writes();
  } finally {
    holding.delete(queryClient);
    refreshBookings(queryClient);
  }
}

/** What is on the screen is read again at once, the rest when it is next shown. */
export function refreshBookings(queryClient: QueryClient, bookingId?: string): void {
  const related = bookingId ? [payments.relatedToAppointment(bookingId)] : [];
  const showing = holding.has(queryClient) ? [] : SHOWING_BOOKINGS;
  for (const queryKey of [...related, ...showing]) void queryClient.invalidateQueries({ queryKey });
}

export function refreshListsAroundNow(queryClient: QueryClient): void {
  for (const queryKey of LISTS_AROUND_NOW) void queryClient.invalidateQueries({ queryKey });
}

/** Shows a saved booking at once. The occurrences of a repeating blocker are the calendar's to work out. */
export function putSavedBooking(queryClient: QueryClient, businessId: string, saved: Booking): void {
  const { bookingId, branchId } = saved;
  const replace = (listed: Booking) => (listed.bookingId === bookingId ? saved : listed);
  changeLists(queryClient, LISTS_AROUND_NOW, (list) => list.map(replace));
  changeInPages(queryClient, PAGED_LISTS, hasId(bookingId), replace);
  queryClient.setQueriesData<Booking>({ queryKey: inEveryBranch(bookingId) }, (shown) =>
    shown?.bookingId === bookingId ? saved : undefined,
  );
  if (!branchId || hasRecurrenceRule(saved.rrule)) return;
  // It may have moved here from another branch.
  removeBookingFromMonths(queryClient, businessId, bookingId);
  putBookingsInMonths(queryClient, { businessId, branchId }, [saved]);
}

export function dropBooking(queryClient: QueryClient, businessId: string, bookingId: string): void {
  changeLists(queryClient, LISTS_AROUND_NOW, (list) => without(list, [bookingId]));
  dropFromPages(queryClient, PAGED_LISTS, hasId(bookingId));
  removeBookingFromMonths(queryClient, businessId, bookingId);
}

/** The newest copy that the cache holds. The calendar's occurrences of a repeating blocker are not its record. */
export function findCachedBooking(queryClient: QueryClient, businessId: string, bookingId: string) {
  const months = bookings.listByBranch(businessId, null).slice(0, 2);
  const read = queryClient.getQueriesData<Booking | null>({ queryKey: inEveryBranch(bookingId) });
  const copies = [months, ...LISTS_AROUND_NOW]
    .flatMap((queryKey) => queryClient.getQueriesData<Booking[]>({ queryKey }))
    .flatMap(([, list]) => list?.filter(hasId(bookingId)) ?? [])
    .filter(({ rrule }) => !hasRecurrenceRule(rrule))
    .concat(findInPages(queryClient, PAGED_LISTS, hasId(bookingId)) ?? [])
    .concat(read.flatMap(([, copy]) => copy ?? []));
  return copies
    .filter((copy) => copy.businessId === businessId)
    .sort((one, other) => (other.updatedAt ?? 0) - (one.updatedAt ?? 0))[0];
}

/** They take the place of every record with one of their ids, in all cached months of the branch. */
export function putBookingsInMonths(
  queryClient: QueryClient,
  { businessId, branchId }: BranchAddress,
  saved: readonly Booking[],
): void {
  const ids = saved.map(({ bookingId }) => bookingId);
  const months = bookings.listByBranch(businessId, branchId);
  changeLists(queryClient, [months], (list) => [...without(list, ids), ...saved]);
}

export function removeBookingFromMonths(queryClient: QueryClient, businessId: string, bookingId: string) {
  const months = bookings.listByBranch(businessId, null).slice(0, 2);
  changeLists(queryClient, [months], (list) => without(list, [bookingId]));
}

/** Of all cached months of the branch; one booking may come several times. */
export const listCachedBookings = (queryClient: QueryClient, place: BranchAddress): Booking[] =>
  queryClient
    .getQueriesData<Booking[]>({ queryKey: bookings.listByBranch(place.businessId, place.branchId) })
    .flatMap(([, list]) => list ?? []);

function changeLists(queryClient: QueryClient, keys: QueryKey[], change: (list: Booking[]) => Booking[]) {
  for (const queryKey of keys) {
    queryClient.setQueriesData<Booking[]>({ queryKey }, (list) => list && change(list));
  }
}

const inEveryBranch = (bookingId: string) => bookings.details(bookingId, null, null).slice(0, 3);

const hasId = (id: string) => (booking: Booking) => booking.bookingId === id;

const without = (list: Booking[], ids: readonly string[]) =>
  list.filter(({ bookingId }) => !ids.includes(bookingId));
