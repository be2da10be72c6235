// The current branch's bookings around the month that the calendar shows.
import { parseZonedDateTime } from "@internationalized/date";
import { replaceEqualDeep, useQuery, useQueryClient } from "@tanstack/react-query";
import { useCallback, useMemo } from "react";
import { useStore } from "zustand";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { DeviceBooking } from "../BookingFormValues.ts";
import {
  listCachedBookings,
  putBookingsInMonths,
  refreshListsAroundNow,
  removeBookingFromMonths,
} from "../bookingCache.ts";
import { type BranchAddress, callListRecurringEvents, fetchAllBookingPages } from "../bookingCalls.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";
import type { AppointmentsCalendarStore } from "./createAppointmentsCalendarStore.ts";
import { expandRecurringEvent, keyOfBooking } from "./expandRecurringEvent.ts";
import { AGENDA_DAYS, getMonthFetchRange } from "./visibleDates.ts";

/**
 * Gives the calendar one list of the current branch's bookings, without repeats, for the visible
 * month and, in the agenda, also for the month of its last day. Each month is a query of its own,
 * which reads single and repeating bookings side by side and cuts the repeating ones into
 * occurrences. While a month is missing, bookings from other cached lists fill in. Saved and
 * removed bookings are written into the same cache, so they show before the next read has ended.
 * Unchanged bookings keep their object identity from one read to the next.
 */
export function useCalendarBookings(shown: { visibleMonth: number; store: AppointmentsCalendarStore }) {
  const { visibleMonth, store } = shown;
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { timeZone } = useTimeZone();
  const place = useMemo(() => ({ businessId, branchId }), [businessId, branchId]);

  // The agenda's dates may lie in two months.
  const agendaStart = useStore(store, ({ selectedView, visibleDates }) =>
    selectedView === CALENDAR_VIEW.AGENDA ? visibleDates.day : undefined,
  );
  // The first day counts as one, hence the minus one: 14 days from 25 June would end on 8 July,
  // and July would be read as well.
  const lastMonth = agendaStart
    ? TimeService.startOfMonth(parseZonedDateTime(agendaStart).add({ days: AGENDA_DAYS - 1 }), timeZone)
    : visibleMonth;
  const first = useMonth(place, visibleMonth, timeZone);
  // Hooks must run in the same number at each render, so this one is called also when both months
  // are the same. It then shares the query of the first, as the key is equal.
  const last = useMonth(place, lastMonth, timeZone);
  const months = visibleMonth === lastMonth ? [first] : [first, last];

  const events = useMemo(() => {
    if (first.data && first.data === last.data) return first.data;
    // While a month is on its way, its neighbours know some of its days.
    const isWhole = first.data && last.data;
    const borrowed = isWhole ? [] : listCachedBookings(queryClient, place);
    // The order matters, because the last copy of a booking wins: what was read for the months
    // shown replaces what was borrowed.
    return withoutRepeats([...borrowed, ...(last.data ?? []), ...(first.data ?? [])]);
  }, [first.data, last.data, queryClient, place]);

  const backfillBookings = useCallback(
    (saved: DeviceBooking[]) => {
      // A booking may have been saved for another branch than the one shown, and must not enter
      // this branch's lists.
      putBookingsInMonths(queryClient, place, saved.filter(isOf(place)));
      const queryKey = QUERY_KEYS.bookings.listByBranch(place.businessId, place.branchId);
      // The write has started a new read already.
      void queryClient.invalidateQueries({ queryKey }, { cancelRefetch: false });
    },
    [queryClient, place],
  );

  // Taken out of the results because the functions keep their identity, while a result object
  // changes with each update and would renew the callback below.
  const { refetch: refetchFirst } = first;
  const { refetch: refetchLast } = last;
  return {
    events,
    isFetching: months.some((month) => month.isFetching),
    /** Some of the days have not been read yet, and may look freer than they are. */
    isIncomplete: months.some((month) => month.isEnabled && month.data === undefined),
    /** The last read has failed, or waits for the network. */
    hasFailed: months.some((month) => month.isError || month.isPaused),
    onRefreshClicked: useCallback(() => {
      void refetchFirst();
      // With one month both functions belong to the same query, and a second call would cancel the
      // read just started and begin again.
      if (visibleMonth !== lastMonth) void refetchLast();
      refreshListsAroundNow(queryClient);
    }, [refetchFirst, refetchLast, visibleMonth, lastMonth, queryClient]),
    backfillBookings,
    removeBooking: useCallback(
      (bookingId: string) => removeBookingFromMonths(queryClient, businessId, bookingId),
      [queryClient, businessId],
    ),
  };
}

const useMonth = (place: BranchAddress, visibleMonth: number, timeZone: string) =>
  useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME_EXPENSIVE],
    queryKey: QUERY_KEYS.bookings.list(place.businessId, place.branchId, visibleMonth),
    queryFn: () => fetchMonth(place, visibleMonth, timeZone),
    enabled: Boolean(place.businessId && place.branchId),
    // The default sharing compares lists by position, so one inserted booking would make all after
    // it look changed. This one matches them by key.
    structuralSharing: (before, after) => keepUnchanged(before as DeviceBooking[], after as DeviceBooking[]),
  });

async function fetchMonth(place: BranchAddress, visibleMonth: number, timeZone: string) {
  const { fromDateTime, toDateTime } = getMonthFetchRange(visibleMonth, timeZone);
  const request = { ...place, fromDateTime, toDateTime };
  // If either call fails, the whole month fails; a list without its repeating blockers would look
  // freer than it is.
  const [listed, recurring] = await Promise.all([
    fetchAllBookingPages(request),
    callListRecurringEvents(request),
  ]);
  // Records with a rule are left out here, since they come expanded from the other call.
  const plain = listed
    .filter(({ rrule }) => !hasRecurrenceRule(rrule))
    .map((booking): DeviceBooking => ({ ...booking, hydrationState: "dehydrated" }));
  // The range of the request also bounds the occurrences, and a rule may yield none within it.
  const occurrences = recurring.result.flatMap((recurringEvent) =>
    expandRecurringEvent({ fromDateTime, toDateTime, recurringEvent, timeZone }),
  );
  // A booking that is moved between two pages' reads comes twice.
  return withoutRepeats([...plain, ...occurrences].filter(isOf(place)));
}

/** A record that has not changed stays the same object wherever it now stands, so its tile is not drawn again. */
function keepUnchanged(before: DeviceBooking[] | undefined, after: DeviceBooking[]): DeviceBooking[] {
  if (!before) return after;
  const known = new Map(before.map((booking) => [keyOfBooking(booking), booking]));
  // Gives back the old object where its content is equal, and the new one for an unknown key. From
  // [A, B] to [X, A, B], A and B stay the same objects in a new list; with nothing changed or
  // moved, even the old list is returned.
  const kept = after.map((booking) => replaceEqualDeep(known.get(keyOfBooking(booking)), booking));
  return kept.length === before.length && kept.every((booking, place) => booking === before[place])
    ? before
    : kept;
}

/** The last copy counts. */
const withoutRepeats = (bookings: DeviceBooking[]) => [
  ...new Map(bookings.map((booking) => [keyOfBooking(booking), booking])).values(),
];

/**
 * A booking that names no branch counts as one of this branch.
 */
const isOf = (place: BranchAddress) => (booking: DeviceBooking) =>
  !booking.branchId || booking.branchId === place.branchId;
