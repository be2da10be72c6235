import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { getVisibleBookings } from "../../../appointments/records/bookingAccess.ts";
import { fetchAllBookingPages } from "../../../appointments/records/bookingCalls.ts";
import { useBookingAccess } from "../../../appointments/records/useBookingAccess.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { ReportWindow } from "../reportPeriod.ts";
import { leaveOutBlockers } from "./computeBookingsReportData.ts";

/** The appointments of the current branch in the period, as far as the member may see them. */
export function useBookingsReportQuery({ fromDateTime, toDateTime }: ReportWindow) {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const access = useBookingAccess();
  const { data, error, isFetching, isLoading, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.bookings.reports(branchId, businessId, fromDateTime, toDateTime),
    queryFn: () => fetchAllBookingPages({ businessId, branchId, fromDateTime, toDateTime }),
    enabled: Boolean(businessId && branchId),
    meta: { cache: false },
  });
  const bookings = useMemo(
    () => leaveOutBlockers(getVisibleBookings({ ...access, events: data, includeBlockers: false })),
    [access, data],
  );
  return {
    bookings,
    hasBookings: data !== undefined,
    isBookingsFetching: isFetching,
    isBookingsLoading: isLoading,
    refetchBookings: refetch,
    bookingsError: error,
    loading: isLoading || isFetching,
  };
}
