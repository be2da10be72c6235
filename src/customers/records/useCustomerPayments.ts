import { useQuery } from "@tanstack/react-query";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callListPayments } from "../../payments/records/paymentCalls.ts";
import { findListRights, onlyOfMember } from "../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../payments/records/usePaymentViewer.ts";

interface PaymentsReader {
  businessId: string | undefined;
  branchId: string | undefined;
  customerId: string | undefined;
  enabled?: boolean;
}

const NONE: Payment[] = [];

/** What the customer has paid in the branch, as far as the member may see it, the newest first: the first page of it. */
export function useCustomerPayments({
  businessId = "",
  branchId = "",
  customerId = "",
  enabled = true,
}: PaymentsReader) {
  const { ownUserId } = findListRights(usePaymentViewer());
  const { data, isLoading, isError, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: [...QUERY_KEYS.customers.payments(businessId, branchId, customerId), ownUserId],
    queryFn: () => {
      const ofCustomer = { key: "customerId", operator: LIST_OPERATOR.EQUALS, value: customerId };
      const filters = [ofCustomer, ...onlyOfMember(ownUserId)];
      // An end of 0 is open: a sale may be dated ahead.
      return callListPayments({ businessId, branchId, fromDateTime: 0, toDateTime: 0, filters });
    },
    enabled: enabled && Boolean(businessId && branchId && customerId),
  });
  return {
    payments: data?.result ?? NONE,
    /** Of all pages. */
    totalCount: data?.totalCount ?? 0,
    isLoading,
    isError,
    error,
    refetch,
  };
}
