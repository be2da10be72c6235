/*
 * Reads the payments that the current branch took in the current month, with the month's bounds
 * worked out in the time zone given by useTimeZone. The viewer's rights decide two things: whether
 * the query runs at all, and whether it is narrowed to the member's own payments. Business,
 * branch, member and day are all part of the query key, so a change in one of them leads to a
 * separate read.
 */
import { useQuery } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { useMinuteClock } from "../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { callListAllPayments } from "../../payments/records/paymentCalls.ts";
import { findListRights, onlyOfMember } from "../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../payments/records/usePaymentViewer.ts";

/**
 * A single array, so that the list keeps its identity between renders while there are no data, and
 * effects that depend on it do not run again.
 */
const NONE: Payment[] = [];

/** The current branch's payments of this month, as far as the member may see them. */
export function usePaymentsThisMonth({ isReadAnew = false } = {}) {
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const { startOfDay, startOfMonth, endOfMonth } = useTimeZone();
  // Cut down to the start of the day because it goes into the query key: the clock's ticks at
  // 10:01 and 10:02 give the same key, and a new one comes only with the next day.
  const today = startOfDay(useMinuteClock());
  const { canView, ownUserId } = findListRights(usePaymentViewer());

  // The refetchOnMount override must follow the policy's options to win over them. In the key,
  // "all" keeps the full list apart from one member's own.
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    ...(isReadAnew && { refetchOnMount: "always" }),
    queryKey: [...QUERY_KEYS.dashboard.paymentsThisMonth(branchId, businessId), ownUserId ?? "all", today],
    queryFn: () =>
      callListAllPayments({
        businessId: businessId ?? "",
        branchId,
        fromDateTime: startOfMonth(today),
        toDateTime: endOfMonth(today),
        filters: onlyOfMember(ownUserId),
      }),
    enabled: Boolean(businessId && branchId) && canView,
    // A month of sales is too much for the device's storage.
    meta: { cache: false },
  });

  // An empty list may mean no sales, not read yet, failed or not allowed. The fields beside it
  // tell these apart.
  return {
    paymentsThisMonth: query.data ?? NONE,
    isPaymentsThisMonthFetching: query.isFetching,
    refetchRecentlyUpdatedBookingStatus: query.refetch,
    isLoading: query.isLoading,
    error: query.error,
    canViewPayments: canView,
  };
}
