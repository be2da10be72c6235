import { useMemo } from "react";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import { CACHE_POLICY } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import type { ListSource } from "../../../design-system/collection/page/ListSource.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { useListRequest } from "../../../design-system/collection/page/useListRequest.ts";
import { getVisibleBookings } from "../../records/bookingAccess.ts";
import { callGetBookings, NO_END } from "../../records/bookingCalls.ts";
import { useBookingAccess } from "../../records/useBookingAccess.ts";
import { APPOINTMENT_FILTERS } from "./APPOINTMENT_FILTERS.ts";

/** The current branch's bookings that match search and filters, as far as the member may see them. */
export function useAppointmentsTableBookings(): ListSource<Booking> {
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const access = useBookingAccess();
  const { request, cacheKey } = useListRequest(APPOINTMENT_FILTERS);
  const { filters, fromDateTime = 0, toDateTime = NO_END } = request;
  const list = useListQuery({
    queryKey: QUERY_KEYS.appointments.table(businessId, cacheKey),
    branchId,
    cachePolicy: CACHE_POLICY.REALTIME,
    isReadOnEveryVisit: true,
    readPage: (pagination) =>
      callGetBookings({ businessId, branchId, fromDateTime, toDateTime, filters, pagination }),
    enabled: Boolean(businessId && branchId),
  });
  const data = useMemo(() => getVisibleBookings({ ...access, events: [...list.data] }), [access, list.data]);
  const { fetchAllForExport } = list;
  return {
    ...list,
    data,
    // A service that has sent what the member may not see has counted that too.
    allCount: data.length < list.data.length ? data.length : list.allCount,
    fetchAllForExport:
      fetchAllForExport &&
      (async (onProgress) => {
        const all = await fetchAllForExport(onProgress);
        return { ...all, items: getVisibleBookings({ ...access, events: all.items }) };
      }),
  };
}
