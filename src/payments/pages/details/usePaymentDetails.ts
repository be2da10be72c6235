import type { UseQueryResult } from "@tanstack/react-query";
import { useOutletContext } from "react-router";
import { useStore } from "zustand";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { PaymentDetailsState, PaymentDetailsStore } from "./createPaymentDetailsStore.ts";

/** What the layout hands to the pages of one payment. */
export interface PaymentDetailsContext {
  store: PaymentDetailsStore;
  /** Null until it has been read, and where there is none to show. */
  payment: Payment | null;
  /** There is no such payment. A failed reading does not say so. */
  isDeleted: boolean;
  error: Error | null;
  refetch: () => unknown;
  customer: UseQueryResult<Customer | null>;
  isLegacyPayment: boolean;
  /** Also to void it. */
  canEdit: boolean;
  canDelete: boolean;
  isEditing: boolean;
  setIsEditing: (isEditing: boolean) => void;
}

export const usePaymentDetails = () => useOutletContext<PaymentDetailsContext>();

export const usePaymentDetailsStore = <Slice>(select: (state: PaymentDetailsState) => Slice): Slice =>
  useStore(usePaymentDetails().store, select);
