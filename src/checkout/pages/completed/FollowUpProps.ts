import type { Payment } from "../../../../contracts/records/Payment.ts";

/** The recorded sale, and the receipt that the page shows of it. */
export interface CompletedSale {
  payment: Payment;
}

export interface FollowUpProps extends CompletedSale {
  /** Returns to the list of actions. */
  onDone: () => void;
}
