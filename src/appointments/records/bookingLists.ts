// The current branch's bookings around the present moment, as far as the member may see them.
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { LIST_OPERATOR, type ListKey, type ListRequest } from "../../../contracts/lists.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { findFirstPendingDay } from "../../core/addresses/filterIntent.ts";
import { PENDING } from "../../core/addresses/quickViews.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { readAllPages } from "../../core/services/readAllPages.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { addDuration, subtractDuration } from "../../core/time/durations.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { toTimestamp } from "../../core/time/timeValues.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { getVisibleBookings } from "./bookingAccess.ts";
import { BOOKINGS_PAGE_SIZE, callGetBookings, NO_END } from "./bookingCalls.ts";
import { useBookingAccess } from "./useBookingAccess.ts";

/**
 * What a caller may set on each of the lists.
 */
interface ListOptions {
  enabled?: boolean;
  /** In milliseconds. Without it the list is read anew only when it is shown again. */
  refetchInterval?: number;
}

/**
 * The part of the request in which the lists differ.
 */
type Selection = Pick<ListRequest, "fromDateTime" | "toDateTime" | "filters">;

/** In seconds. */
const RECENT = 172_800;

/** From a week ago to a week ahead. */
export function useBookingsComingThisWeek(options?: ListOptions) {
  // The key builder is one of the three whose lists the booking cache changes after a write, so a
  // saved booking shows here before the next read.
  const list = useBookingList(
    QUERY_KEYS.bookings.comingThisWeek,
    (now, timeZone) => ({
      fromDateTime: toTimestamp(subtractDuration(now, { weeks: 1 }, timeZone)),
      toDateTime: toTimestamp(addDuration(now, { weeks: 1 }, timeZone)),
    }),
    options,
  );
  return {
    bookingsThisWeek: list.bookings,
    isBookingsThisWeekFetching: list.isFetching,
    isBookingsThisWeekLoading: list.isLoading,
    refetchBookingsThisWeek: list.refetch,
    dataUpdatedAt: list.dataUpdatedAt,
    isPaused: list.isPaused,
    error: list.error,
  };
}

/** Those that wait for approval, however far ahead. One that was answered meanwhile may still be among them. */
export function useBookingsWithSpecialStatus(options?: ListOptions) {
  // The filter asks for statuses that contain `PENDING`, not for one exact status, so requests
  // waiting for different reasons come in a single read.
  const list = useBookingList(
    QUERY_KEYS.bookings.withSpecialStatus,
    (now, timeZone) => ({
      fromDateTime: findFirstPendingDay(now, timeZone),
      toDateTime: NO_END,
      filters: [{ key: "status", operator: LIST_OPERATOR.CONTAINS, value: PENDING }],
    }),
    options,
  );
  return {
    bookingsWithSpecialStatus: list.bookings,
    isBookingsWithSpecialStatusFetching: list.isFetching,
    isBookingsWithSpecialStatusLoading: list.isLoading,
    refetchBookingsWithSpecialStatus: list.refetch,
    error: list.error,
  };
}

/** Changed within the last 48 hours, whenever they take place. */
export function useRecentlyUpdatedBookings(options?: ListOptions) {
  // The time range is sent as 0 to 0 and `updatedAt` decides. With a present of 1,000,000 the
  // bounds are 827,200 and 1,000,001, so a booking written in this very second lies inside.
  // `CLOCK_TOLERANCE` may be declared further down because it is read only when the query runs,
  // not when the module loads.
  const list = useBookingList(
    QUERY_KEYS.bookings.recentlyUpdated,
    (now) => ({
      fromDateTime: 0,
      toDateTime: 0,
      filters: [
        { key: "updatedAt", operator: LIST_OPERATOR.BELOW, value: now + CLOCK_TOLERANCE },
        { key: "updatedAt", operator: LIST_OPERATOR.ABOVE, value: now - RECENT },
      ],
    }),
    options,
  );
  return {
    recentlyUpdatedBookings: list.bookings,
    isRecentlyUpdatedBookingsFetching: list.isFetching,
    isRecentlyUpdatedBookingsLoading: list.isLoading,
    refetchRecentlyUpdatedBookingStatus: list.refetch,
    dataUpdatedAt: list.dataUpdatedAt,
    isPaused: list.isPaused,
    error: list.error,
  };
}

/** The list is read again in the very second of a write, and has to hold that booking. */
const CLOCK_TOLERANCE = 1;

/**
 * Holds what the three lists share: the current place, the paged read and the filter for what the
 * member may see. The key names only branch and business, not the time range, so one cache entry
 * per place is renewed while its range moves along with the clock.
 */
function useBookingList(
  buildKey: typeof QUERY_KEYS.bookings.comingThisWeek,
  select: (now: number, timeZone: string) => Selection,
  { enabled = true, ...options }: ListOptions = {},
) {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { timeZone } = useTimeZone();
  const access = useBookingAccess();
  // The caller's options stand after the policy and override it, but the key, the read and `meta`
  // come later and cannot be replaced. `enabled` is taken out beforehand, because a caller may
  // switch the list off but not force a read while the business or branch is unknown.
  const { data, dataUpdatedAt, isFetching, isLoading, isPaused, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    ...options,
    queryKey: buildKey(branchId, businessId),
    // `select` is called here and not while rendering, so each new read works from the present
    // moment.
    queryFn() {
      // Built once per read: all pages then share the same bounds. Taking the time anew for each
      // page would move the range in the middle of the paging.
      const request = { businessId, branchId, ...select(nowInSeconds(), timeZone) };
      // As long as there is no key, no `pagination` is sent; the pages after that ask for 500 from
      // the key onwards.
      return readAllPages<Booking, ListKey>((lastEvaluatedKey) =>
        callGetBookings({
          ...request,
          pagination: lastEvaluatedKey && { pageSize: BOOKINGS_PAGE_SIZE, lastEvaluatedKey },
        }),
      );
    },
    enabled: enabled && Boolean(businessId && branchId),
    meta: { cache: false },
  });
  // The cache holds the unfiltered answer, and the filter is applied on the way out. A change of
  // the member's rights therefore takes effect without another read. Before the first answer
  // `data` is undefined and is passed on as such.
  const bookings = useMemo(() => getVisibleBookings({ ...access, events: data }), [access, data]);
  return { bookings, dataUpdatedAt, isFetching, isLoading, isPaused, error, refetch };
}
