import { useMemo } from "react";
import { BOOKING_STATUS } from "../../../../../contracts/bookings.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { useBookingsWithSpecialStatus, useRecentlyUpdatedBookings } from "../../../records/bookingLists.ts";
import { dayNumberOf } from "../../../records/calendar/gridGeometry.ts";

export type AttentionLists = ReturnType<typeof useAttentionLists>;

export type PanelSection = "calendar-section" | "pending-approval-section" | "recent-activities-section";

/** The bookings that wait for approval, and those that were made today. */
export function useAttentionLists(now: number) {
  const { timeZone } = useTimeZone();
  const special = useBookingsWithSpecialStatus();
  const updated = useRecentlyUpdatedBookings();
  const today = dayNumberOf(now, timeZone);
  const pending = useMemo(
    () =>
      special.bookingsWithSpecialStatus.filter(
        ({ status }) =>
          status === BOOKING_STATUS.PENDING_BILLPLZ_PAYMENT ||
          status === BOOKING_STATUS.PENDING_CUSTOM_PAYMENT,
      ),
    [special.bookingsWithSpecialStatus],
  );
  const recent = useMemo(
    () =>
      updated.recentlyUpdatedBookings.filter(
        ({ createdAt }) => createdAt && dayNumberOf(createdAt, timeZone) === today,
      ),
    [updated.recentlyUpdatedBookings, today, timeZone],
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
