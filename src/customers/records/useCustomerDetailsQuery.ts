import { useMutation, useQuery, useQueryClient } from "@tanstack/react-query";
import type { Customer } from "../../../contracts/records/Customer.ts";
import { refreshBookings } from "../../appointments/records/bookingCache.ts";
import type { CustomerChanges } from "./customerChanges.ts";
import { findListedCustomer } from "./customerLists.ts";
import { describeCustomerQuery } from "./customerQuery.ts";
import { useCustomerDeletion } from "./useCustomerDeletion.ts";
import { useCustomerUpdate } from "./useCustomerUpdate.ts";

interface CustomerDetailsReader {
  businessId: string | undefined;
  branchId: string | undefined;
  customerId: string | undefined;
  onCustomerUpdated?: (saved: Customer) => void;
}

/** One customer, as the profile reads and changes it. */
export function useCustomerDetailsQuery({
  businessId,
  branchId,
  customerId,
  onCustomerUpdated,
}: CustomerDetailsReader) {
  const queryClient = useQueryClient();
  const query = useQuery({
    ...describeCustomerQuery(businessId, customerId),
    // Whoever comes from a list has seen most of the record already.
    initialData: () => findListedCustomer(queryClient, businessId ?? "", customerId ?? ""),
    initialDataUpdatedAt: 0,
  });
  const update = useCustomerUpdate({ businessId, branchId });
  const deleteCustomers = useCustomerDeletion(businessId);
  const deletion = useMutation({
    async mutationFn({ deleteRedeemables }: { deleteRedeemables?: boolean }) {
      if (!businessId || !branchId || !customerId) throw new Error("Missing required parameters");
      await deleteCustomers([customerId], deleteRedeemables);
    },
  });

  return {
    customer: query.data ?? undefined,
    /** There is no such customer, or none any more. */
    isNotFound: query.data === null,
    isLoading: query.isLoading,
    isError: query.isError,
    error: query.error,
    isFetching: query.isFetching,
    refetch: query.refetch,
    /** Takes the edited fields alone and lays them over the record as it is then. Rejects with the reason. */
    updateCustomer: (changes: CustomerChanges) =>
      update.mutateAsync({ customerId, changes }).then((saved) => {
        // Coming visits have taken over the name, the number and the e-mail.
        refreshBookings(queryClient);
        onCustomerUpdated?.(saved);
        return saved;
      }),
    isUpdating: update.isPending,
    deleteCustomer: deletion.mutateAsync,
    isDeleting: deletion.isPending,
  };
}
