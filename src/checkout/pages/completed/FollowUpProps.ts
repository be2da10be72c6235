import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { ReceiptProps } from "../../../receipts/records/ReceiptProps.ts";
import type { RECEIPT_SIZE } from "../../../receipts/records/receiptSettings.ts";

/** The recorded sale, and the receipt that the page shows of it. */
export interface CompletedSale {
  payment: Payment;
  receipt: ReceiptProps;
  receiptSize: RECEIPT_SIZE;
}

export interface FollowUpProps extends CompletedSale {
  /** Returns to the list of actions. */
  onDone: () => void;
}
