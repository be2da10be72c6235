import { useOutletContext } from "react-router";
import { useStore } from "zustand";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import type { Business } from "../../../../contracts/records/Business.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import type { CustomerChanges } from "../../records/customerChanges.ts";
import type { CUSTOMER_DETAILS_TAB } from "./CUSTOMER_DETAILS_TAB.ts";
import type { CustomerDetailsState, CustomerDetailsStore } from "./createCustomerDetailsStore.ts";

/** What the layout hands to the pages of one customer. */
export interface CustomerDetailsContext {
  store: CustomerDetailsStore;
  /** Null until it is loaded. */
  customer: Customer | null;
  /** There is nothing to show yet. */
  isLoading: boolean;
  /** Why the record could not be read again. What is shown may be old then. */
  error: Error | null;
  refetch: () => Promise<unknown>;
  business: Business | null;
  branch: Branch | null;
  canEdit: boolean;
  canDelete: boolean;
  /** Takes the edited fields alone. Rejects with the reason. */
  updateCustomer: (changes: CustomerChanges) => Promise<Customer>;
  isUpdating: boolean;
  /** Rejects with the reason. */
  deleteCustomer: (options: { deleteRedeemables?: boolean }) => Promise<void>;
  onAddNotifications: (toast: ToastItem) => void;
  onTabChange: (tab: CUSTOMER_DETAILS_TAB) => void;
}

/** For the child pages of the customer details layout and their pieces. */
export const useCustomerDetails = () => useOutletContext<CustomerDetailsContext>();

/** Reads one thing of the store that these pages share. */
export const useCustomerDetailsStore = <Selected>(select: (state: CustomerDetailsState) => Selected) =>
  useStore(useCustomerDetails().store, select);
