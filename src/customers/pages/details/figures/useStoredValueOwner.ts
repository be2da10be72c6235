import { useCustomerDetails } from "../useCustomerDetails.ts";

/** Whose stored value is written, and where its messages go. */
export function useStoredValueOwner() {
  const { business, customer, onAddNotifications } = useCustomerDetails();
  return { businessId: business?.businessId, customerId: customer?.customerId, onAddNotifications };
}
