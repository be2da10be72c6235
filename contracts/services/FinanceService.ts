import type { ListAnswer, ListRequest } from "../lists.ts";
import type { Payment } from "../records/Payment.ts";

export interface FinanceService {
  "/payments": { post: { body: ListRequest; answer: ListAnswer<Payment> } };
  "/payments/{paymentId}": { get: { answer: { payment: Payment } } };
}
