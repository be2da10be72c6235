import { useQueryClient } from "@tanstack/react-query";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { isNotFound, ServiceRefusal } from "../../core/services/takeAnswer.ts";
import { callDeleteCustomer, callGetCustomer } from "./customerCalls.ts";
import { dropListedCustomers, refreshCustomerTables } from "./customerLists.ts";
import { describeCustomerQuery } from "./customerQuery.ts";
import { useRecentCustomerChanges } from "./useRecentCustomers.ts";

/**
 * Deletes all at once and takes the deleted ones out of every list. If any of them is refused, it rejects with all
 * reasons: those who could not be deleted are still there.
 */
export function useCustomerDeletion(businessId: string | undefined) {
  const queryClient = useQueryClient();
  const { removeFromRecentCustomers } = useRecentCustomerChanges();

  return async (customerIds: readonly string[], deleteRedeemables?: boolean): Promise<void> => {
    if (!businessId) throw new Error("Missing businessId");
    const results = await Promise.allSettled(
      customerIds.map((customerId) => deleteCustomer({ businessId, customerId, deleteRedeemables })),
    );
    const deleted = customerIds.filter((_, index) => results[index]?.status === "fulfilled");
    if (deleted.length > 0) {
      removeFromRecentCustomers(...deleted);
      dropListedCustomers(queryClient, businessId, deleted);
      void refreshCustomerTables(queryClient, businessId);
      for (const customerId of deleted) {
        // Read again when somebody asks: the profile that is still open has no use for the news.
        const { queryKey } = describeCustomerQuery(businessId, customerId);
        void queryClient.invalidateQueries({ queryKey, refetchType: "none" });
      }
    }
    const failures = results.flatMap((result) => (result.status === "rejected" ? [result.reason] : []));
    const reasons = new Set(
      failures.flatMap((failure) => (failure instanceof ServiceRefusal && failure.words) || []),
    );
    // Whoever then deletes what they hold, too, has to know of all of them.
    if (reasons.size > 1) throw new ServiceRefusal(409, { message: [...reasons].join(". ") });
    if (failures.length > 0) throw failures[0];
  };
}

/** A customer who is gone already counts as deleted. */
async function deleteCustomer(customer: Parameters<typeof callDeleteCustomer>[0]): Promise<void> {
  const isGone = (failure: unknown) => {
    if (isNotFound(failure)) return true;
    throw failure;
  };
  await settleWrite(
    () => callDeleteCustomer(customer).then(() => true, isGone),
    () => callGetCustomer(customer).then(() => undefined, isGone),
  );
}
