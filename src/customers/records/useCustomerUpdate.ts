import { useMutation, useQueryClient } from "@tanstack/react-query";
import { layOver, pickLike } from "../../core/services/recordChanges.ts";
import { CUSTOMER_ENTRIES, type CustomerChanges } from "./customerChanges.ts";
import { changeListedCustomer } from "./customerLists.ts";
import { describeCustomerQuery } from "./customerQuery.ts";
import { useRecentCustomerChanges } from "./useRecentCustomers.ts";
import { useShouldHideCustomerContacts } from "./useShouldHideCustomerContacts.ts";
import { saveCustomerChanges } from "./writeCustomer.ts";

interface CustomerPlace {
  businessId: string | undefined;
  branchId: string | undefined;
}

interface CustomerUpdate {
  customerId: string | undefined;
  changes: CustomerChanges;
}

/** Every screen shows the change at once, and the record as it was if the service refuses it. */
export function useCustomerUpdate({ businessId, branchId }: CustomerPlace) {
  const queryClient = useQueryClient();
  const { renameInRecentCustomers } = useRecentCustomerChanges();
  const { shouldHideContacts } = useShouldHideCustomerContacts();
  const keyOf = (customerId?: string) => describeCustomerQuery(businessId, customerId).queryKey;

  return useMutation({
    // One after another: each is laid over what the one before has left.
    scope: { id: "customer updates" },
    mutationFn({ customerId, changes }: CustomerUpdate) {
      if (!businessId || !branchId || !customerId) throw new Error("Missing required parameters");
      const writer = { businessId, branchId, hidesContacts: shouldHideContacts };
      return saveCustomerChanges(writer, customerId, changes);
    },
    async onMutate({ customerId, changes }) {
      const queryKey = keyOf(customerId);
      // An answer that is under way would put the old values back.
      await queryClient.cancelQueries({ queryKey });
      const before = queryClient.getQueryData(queryKey);
      queryClient.setQueryData(queryKey, (cached) => cached && layOver(cached, changes, CUSTOMER_ENTRIES));
      return before;
    },
    onSuccess(saved) {
      queryClient.setQueryData(keyOf(saved.customerId), (cached) => cached && { ...cached, ...saved });
      if (businessId)
        changeListedCustomer(queryClient, businessId, saved.customerId, (row) => ({ ...row, ...saved }));
      renameInRecentCustomers(saved);
    },
    onError(_failure, { customerId, changes }, before) {
      if (!before) return;
      const earlier = pickLike(before, changes, CUSTOMER_ENTRIES);
      queryClient.setQueryData(
        keyOf(customerId),
        (cached) => cached && layOver(cached, earlier, CUSTOMER_ENTRIES),
      );
    },
    onSettled: (_saved, _failure, { customerId }) =>
      void queryClient.invalidateQueries({ queryKey: keyOf(customerId) }),
  });
}
