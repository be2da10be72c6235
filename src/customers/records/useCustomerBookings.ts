/*
 * Queries one customer's bookings in one branch and returns them with the total count and the
 * state of the query. It starts only when all three ids are there and the caller has not switched
 * it off; without data, the list is empty and the count 0.
 */
import { useQuery } from "@tanstack/react-query";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";
import { callGetBookings } from "../../appointments/records/bookingCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";

interface BookingsReader {
  businessId: string | undefined;
  branchId: string | undefined;
  customerId: string | undefined;
  enabled?: boolean;
}

/**
 * Shared, so the list keeps its reference between renders while there is no data.
 */
const NONE: Booking[] = [];
/**
 * In seconds, like nowInSeconds: 31,536,000.
 */
const YEAR = 365 * 24 * 60 * 60;

/** The customer's bookings in the branch, past ones and those of the coming year: the first page of them. */
export function useCustomerBookings({
  businessId = "",
  branchId = "",
  customerId = "",
  enabled = true,
}: BookingsReader) {
  const { data, isLoading, isError, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.customers.bookings(businessId, branchId, customerId),
    queryFn: async () => {
      const filters = [{ key: "customerId", operator: LIST_OPERATOR.EQUALS, value: customerId }];
      // Worked out at each read and kept out of the query key, which would otherwise change with
      // every second. At 1,700,000,000 the range ends at 1,731,536,000.
      const range = { fromDateTime: 0, toDateTime: nowInSeconds() + YEAR };
      return callGetBookings({ businessId, branchId, ...range, filters });
    },
    enabled: enabled && Boolean(businessId && branchId && customerId),
  });
  return {
    bookings: data?.result ?? NONE,
    /** Of all pages. */
    totalCount: data?.totalCount ?? 0,
    isLoading,
    isError,
    error,
    refetch,
  };
}
