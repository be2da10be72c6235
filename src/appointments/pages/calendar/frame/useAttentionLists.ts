/*
 * Derives two lists from two booking queries that are polled at the same interval. Both come back
 * in one shape, with bookings, loading flag, error and refetch, so a caller can treat them alike.
 * The time is an argument and not read here, so the lists change only with the data, the time or
 * the zone.
 */
import { useMemo } from "react";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../../core/cache/CACHE_POLICY.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useBookingsWithSpecialStatus, useRecentlyUpdatedBookings } from "../../../records/bookingLists.ts";
import { keepOfDay, latestChangeFirst, listPending } from "../../../records/summariseBookings.ts";

export type AttentionLists = ReturnType<typeof useAttentionLists>;

export type PanelSection = "calendar-section" | "pending-approval-section" | "recent-activities-section";

/** The lists are read as often as the bookings in the calendar beside them. */
const { refetchInterval } = CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME_EXPENSIVE];

/** The bookings that wait for approval, and those that were made today. */
export function useAttentionLists(now: number) {
  const { timeZone } = useTimeZone();
  const special = useBookingsWithSpecialStatus({ refetchInterval });
  const updated = useRecentlyUpdatedBookings({ refetchInterval });
  // The time is a dependency too, so the list is worked out again as time moves on, even if no
  // booking has changed.
  const pending = useMemo(
    () => listPending(special.bookingsWithSpecialStatus, now),
    [special.bookingsWithSpecialStatus, now],
  );
  // The filter goes by createdAt, so a booking that was only changed today is left out, while the
  // order goes by the latest change. The sort works in place on the array that keepOfDay returns.
  const recent = useMemo(
    () =>
      keepOfDay(updated.recentlyUpdatedBookings, "createdAt", { timestamp: now, timeZone }).sort(
        latestChangeFirst,
      ),
    [updated.recentlyUpdatedBookings, now, timeZone],
  );
  return {
    pending: {
      bookings: pending,
      isLoading: special.isBookingsWithSpecialStatusLoading,
      error: special.error,
      refetch: special.refetchBookingsWithSpecialStatus,
    },
    recent: {
      bookings: recent,
      isLoading: updated.isRecentlyUpdatedBookingsLoading,
      error: updated.error,
      refetch: updated.refetchRecentlyUpdatedBookingStatus,
    },
  };
}
