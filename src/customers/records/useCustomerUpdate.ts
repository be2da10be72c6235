/*
 * Saves changes to a customer and shows them before the service has answered. The cached record is
 * changed first, then the write is sent; success lays the saved record over the cache, the listed
 * rows and the recent customers, while failure takes the change back out of the cached record.
 * Either way the record is read again at the end.
 */
import { useMutation, useQueryClient } from "@tanstack/react-query";
import { joinEdit, resolveChanges } from "../../core/services/recordChanges.ts";
import type { CustomerChanges } from "./customerChanges.ts";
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
      // onMutate has run before this check, so a change refused here may have been shown already;
      // onError then takes it back.
      if (!businessId || !branchId || !customerId) throw new Error("Missing required parameters");
      const writer = { businessId, branchId, hidesContacts: shouldHideContacts };
      return saveCustomerChanges(writer, customerId, changes);
    },
    async onMutate({ customerId, changes }) {
      const queryKey = keyOf(customerId);
      // An answer that is under way would put the old values back.
      await queryClient.cancelQueries({ queryKey });
      // Read after the cancelling, so that it is the state the change is really laid over. If the
      // record is not cached there is nothing to show early, and without a context onError has
      // nothing to take back.
      const before = queryClient.getQueryData(queryKey);
      if (!before) return undefined;
      const shown = { ...before, ...resolveChanges(changes, before) };
      queryClient.setQueryData(queryKey, shown);
      return { before, shown };
    },
    onSuccess(saved) {
      // Only a record that is cached already is changed; one that is not stays absent.
      queryClient.setQueryData(keyOf(saved.customerId), (cached) => cached && { ...cached, ...saved });
      if (businessId)
        changeListedCustomer(queryClient, businessId, saved.customerId, (row) => ({ ...row, ...saved }));
      renameInRecentCustomers(saved);
    },
    onError(_failure, { customerId }, context) {
      if (!context) return;
      // The way back is worked out against what the cache holds now. Putting `before` back whole
      // would also wipe out whatever has been laid over the record since.
      const takeBack = joinEdit(context.shown, context.before);
      queryClient.setQueryData(keyOf(customerId), (cached) => cached && { ...cached, ...takeBack(cached) });
    },
    // `void` keeps the mutation from waiting for the new read, so it counts as finished as soon as
    // the write is.
    onSettled: (_saved, _failure, { customerId }) =>
      void queryClient.invalidateQueries({ queryKey: keyOf(customerId) }),
  });
}
