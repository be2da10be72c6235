/*
 * Gives a component a function that stores a customer's forms and then updates the record with the
 * references. The update waits for the responses and is skipped when there are none to add. A
 * failure in either step is logged and not thrown, so callers can await the function but can't
 * learn from it whether the storing worked.
 */
import type { Customer } from "../../../../../contracts/records/Customer.ts";
import { logger } from "../../../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../../../core/session/AppContext.ts";
import { useCustomerUpdate } from "../../../records/useCustomerUpdate.ts";
import { useActiveCustomerAttributes } from "../useActiveCustomerAttributes.ts";
import { storeResponses } from "./storeResponses.ts";

/** The customer is saved already, and keeps what was filled in whether this works or not. */
export function useStoreForms() {
  const { business, currUser } = useAppContext();
  const { attributes } = useActiveCustomerAttributes();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const update = useCustomerUpdate({ businessId: business?.businessId, branchId });

  // Leaving out the earlier record means that no form is passed over as unchanged.
  return async (customer: Customer, before?: Pick<Customer, "customAttributes">): Promise<void> => {
    // Without a business there is nowhere to store a response, so the call ends quietly.
    if (!business) return;
    const { businessId } = business;
    try {
      const memberId = currUser?.userId;
      const changes = await storeResponses({ businessId, memberId, customer, before, attributes });
      if (changes) await update.mutateAsync({ customerId: customer.customerId, changes });
    } catch (failure) {
      logger.error("Failed to store the forms of a customer", failure);
    }
  };
}
