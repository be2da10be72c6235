/*
 * Reads the bookings of a report window and narrows them to what the member may see, without
 * blockers. The fetched pages are kept under a key of branch, business and window, while access is
 * applied afterwards, on the way out.
 */
import { useMemo } from "react";
import { getVisibleBookings } from "../../../appointments/records/bookingAccess.ts";
import { fetchAllBookingPages } from "../../../appointments/records/bookingCalls.ts";
import { useBookingAccess } from "../../../appointments/records/useBookingAccess.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import type { ReportWindow } from "../reportPeriod.ts";
import { useBranchReading } from "../useBranchReading.ts";
import { leaveOutBlockers } from "./computeBookingsReportData.ts";

/** The appointments of the current branch in the period, as far as the member may see them. */
export function useBookingsReportQuery(window: ReportWindow) {
  const { fromDateTime, toDateTime } = window;
  const access = useBookingAccess();
  const { data, ...reading } = useBranchReading({
    // Both ends of the window belong to the key, or two periods would share one answer.
    getQueryKey: ({ businessId, branchId }) =>
      QUERY_KEYS.bookings.reports(branchId, businessId, fromDateTime, toDateTime),
    read: (scope) => fetchAllBookingPages({ ...scope, ...window }),
  });
  // Filtering makes a new array, so the memo keeps its identity stable between renders.
  const bookings = useMemo(
    () => leaveOutBlockers(getVisibleBookings({ ...access, events: data, includeBlockers: false })),
    [access, data],
  );
  return { ...reading, bookings };
}
