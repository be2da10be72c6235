import { useQuery, useQueryClient } from "@tanstack/react-query";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isForbidden, isNotFound, isUnreachable } from "../../core/services/takeAnswer.ts";
import { findCachedBooking } from "./bookingCache.ts";
import { type BookingAddress, callGetBooking } from "./bookingCalls.ts";

/**
 * One booking of any branch. A copy at hand shows until it has been read, also after a change of branch. It is still
 * there once the booking is gone, or the member may no longer read it.
 */
export function useAppointmentDetailsData(address: Partial<BookingAddress>) {
  const { businessId = "", branchId = "", bookingId = "" } = address;
  const queryClient = useQueryClient();
  const { data, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.bookings.details(bookingId, businessId, branchId),
    queryFn: () => callGetBooking({ businessId, branchId, bookingId }),
    initialData: () => findCachedBooking(queryClient, businessId, bookingId),
    initialDataUpdatedAt: 0,
    enabled: Boolean(businessId && branchId && bookingId),
    retry: (failures, failure) => isUnreachable(failure) && failures < 2,
    meta: { cache: false },
  });
  return { booking: data, isUnknown: isNotFound(error), isForbidden: isForbidden(error), error, refetch };
}
