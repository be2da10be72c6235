// All that the current branch has had with a customer, however many pages that takes.
import { useQuery } from "@tanstack/react-query";
import { LIST_OPERATOR } from "../../../contracts/lists.ts";
import { fetchAllBookingPages } from "../../appointments/records/bookingCalls.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { callListAllPayments } from "../../payments/records/paymentCalls.ts";
import { findListRights, onlyOfMember } from "../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../payments/records/usePaymentViewer.ts";

export interface CustomerAtBranch {
  businessId: string;
  branchId: string;
  customerId: string;
}

const YEAR = 365 * 24 * 60 * 60;
const WHOLE_LIST = { ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL], meta: { cache: false } };

const selectCustomer = ({ customerId, ...branch }: CustomerAtBranch) => ({
  ...branch,
  fromDateTime: 0,
  filters: [{ key: "customerId", operator: LIST_OPERATOR.EQUALS, value: customerId }],
});

export function useAllCustomerPayments(at: CustomerAtBranch) {
  const { ownUserId } = findListRights(usePaymentViewer());
  const { filters, ...request } = selectCustomer(at);
  const key = QUERY_KEYS.customers.payments(at.businessId, at.branchId, at.customerId);
  return useQuery({
    ...WHOLE_LIST,
    queryKey: [...key, ownUserId, "all"],
    queryFn: () =>
      callListAllPayments({ ...request, filters: [...filters, ...onlyOfMember(ownUserId)], toDateTime: 0 }),
  });
}

/** Up to a year ahead. */
export const useAllCustomerBookings = (at: CustomerAtBranch) =>
  useQuery({
    ...WHOLE_LIST,
    queryKey: [...QUERY_KEYS.customers.bookings(at.businessId, at.branchId, at.customerId), "all"],
    queryFn: () => fetchAllBookingPages({ ...selectCustomer(at), toDateTime: nowInSeconds() + YEAR }),
  });
