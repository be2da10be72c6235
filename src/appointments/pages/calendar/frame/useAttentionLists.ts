import { useMemo } from "react";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useBookingsWithSpecialStatus, useRecentlyUpdatedBookings } from "../../../records/bookingLists.ts";
import { keepOfDay, latestChangeFirst, listPending } from "../../../records/summariseBookings.ts";

export type AttentionLists = ReturnType<typeof useAttentionLists>;

export type PanelSection = "calendar-section" | "pending-approval-section" | "recent-activities-section";

/** The bookings that wait for approval, and those that were made today. */
export function useAttentionLists(now: number) {
  const { timeZone } = useTimeZone();
  const special = useBookingsWithSpecialStatus();
  const updated = useRecentlyUpdatedBookings();
  const pending = useMemo(
    () => listPending(special.bookingsWithSpecialStatus, now),
    [special.bookingsWithSpecialStatus, now],
  );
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
