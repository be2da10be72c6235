import { useRecentCustomerChanges } from "../../../customers/records/useRecentCustomers.ts";
import { useMembers } from "../../../team/records/useMembers.ts";
import type { SaleHelpers } from "../store/paymentActions.ts";

/** What the store needs of the cache to record a sale. */
export function useSaleHelpers(): SaleHelpers {
  const { getMemberById } = useMembers();
  const { addToRecentCustomers } = useRecentCustomerChanges();
  return { getMemberById, addToRecentCustomers };
}
