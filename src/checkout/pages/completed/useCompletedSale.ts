import type { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";
import { useReceiptProps } from "../../../receipts/records/useReceiptProps.ts";
import { useCheckoutStore } from "../store/useCheckoutStore.ts";
import type { CompletedSale } from "./FollowUpProps.ts";

/** Undefined on a page that was reached without a sale. The receipt draws its payment's own signature. */
export function useCompletedSale(receiptSize: RECEIPT_SIZE): CompletedSale | undefined {
  const { submittedPayment: payment, customer } = useCheckoutStore((state) => state.currentCart);
  const isReadingCustomer = useCheckoutStore((state) => state.isCustomerDetailsLoading);
  const receipt = useReceiptProps({ payment, customer, isReadingCustomer });
  return payment?.paymentId ? { payment, receipt, receiptSize } : undefined;
}
