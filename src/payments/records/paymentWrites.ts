// Editing, voiding and deleting a payment. After a lost answer the payment is read again before anything is said.
import { PAYMENT_OPERATION, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import type { WrittenPayment } from "../../../contracts/services/FinanceService.ts";
import { settleWrite } from "../../core/services/lostAnswers.ts";
import { type Changes, saveChanges } from "../../core/services/recordChanges.ts";
import { isNotFound, MissingAnswer } from "../../core/services/takeAnswer.ts";
import { callGetPayment, callPutPayment } from "./paymentCalls.ts";

export async function sendPayment(payment: Payment, operation: PAYMENT_OPERATION): Promise<WrittenPayment> {
  const written = await callPutPayment({ paymentId: payment.paymentId, payment, options: { operation } });
  if (!written.payment?.paymentId) throw new MissingAnswer("The service has answered without the payment");
  return written;
}

/** The edited fields go over the record as it is stored now. The answer may have a new id. */
export const savePaymentChanges = (paymentId: string, changes: Changes<Payment>): Promise<Payment> =>
  saveChanges<Payment>({
    read: () => callGetPayment({ paymentId }),
    write: async (record) => (await sendPayment(record, PAYMENT_OPERATION.EDIT)).payment,
    changes,
  });

export const voidPayment = (payment: Payment): Promise<Payment> =>
  settleWrite(
    async () => (await sendPayment(payment, PAYMENT_OPERATION.VOID)).payment,
    async () => {
      const stored = await callGetPayment(payment);
      return stored.status === PAYMENT_STATUS.CANCELLED ? stored : undefined;
    },
  );

/** A payment that the service does not know any more counts as deleted. */
export function deletePayment(payment: Payment): Promise<Payment> {
  const { paymentId } = payment;
  const unlessGone = (failure: unknown) => (isNotFound(failure) ? payment : Promise.reject(failure));
  const options = { operation: PAYMENT_OPERATION.DELETE };
  return settleWrite(
    () => callPutPayment({ paymentId, payment, options }).then(() => payment, unlessGone),
    () => callGetPayment({ paymentId }).then(() => undefined, unlessGone),
  );
}
