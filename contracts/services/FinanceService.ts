import type { ListAnswer, ListRequest } from "../lists.ts";
import type { PAYMENT_OPERATION } from "../payments.ts";
import type { Customer } from "../records/Customer.ts";
import type { Payment } from "../records/Payment.ts";
import type { CustomerCredit } from "../records/Redeemables.ts";
import type { ExpenseCalls } from "./ExpenseCalls.ts";
import type { QuotationCalls } from "./QuotationCalls.ts";

/** A new payment is written under the id "create". */
export interface PaymentWrite {
  data: Payment;
  options: { operation: PAYMENT_OPERATION };
}

/** The payment as recorded, and the customer as it left them. */
export interface WrittenPayment {
  payment: Payment;
  customer?: Customer;
  /** Those of the customer's credits that the payment changed. */
  customerCredits?: CustomerCredit[];
}

export interface FinanceService extends ExpenseCalls, QuotationCalls {
  "/payments": { post: { body: ListRequest; answer: ListAnswer<Payment> } };
  "/payments/{paymentId}": {
    get: { answer: { payment: Payment } };
    put: { body: PaymentWrite; answer: WrittenPayment };
  };
  "/b/{businessId}/payment/{paymentId}/emailReceipt": { post: { body: { emails: string } } };
}
