// Recording, voiding and signing a sale. After a lost answer none of them is sent again unasked.
import { PAYMENT_OPERATION, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import type { WrittenPayment } from "../../../../contracts/services/FinanceService.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { MissingAnswer } from "../../../core/services/takeAnswer.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { normalizeCustomerRedeemables } from "../../../customers/records/redeemables/normalizeCustomerRedeemables.ts";
import {
  callGetPayment,
  callListAllPayments,
  callPutPayment,
} from "../../../payments/records/paymentCalls.ts";

/** Rejects with `OutcomeUnknown` if the answer is lost and the search for the sale cannot tell either. */
export const recordSale = (record: Payment, seesAllPayments: boolean): Promise<WrittenPayment> =>
  settleWrite(
    () => write(record, PAYMENT_OPERATION.CREATE),
    () => findRecordedSale(record, seesAllPayments),
  );

/** Undefined if the sale was not recorded. Rejects if that cannot be known. */
export async function findRecordedSale(
  { businessId = "", branchId, createdAt, cartId }: Payment,
  seesAllPayments: boolean,
): Promise<WrittenPayment | undefined> {
  const range = { fromDateTime: createdAt, toDateTime: createdAt };
  const payments = await callListAllPayments({ businessId, branchId, ...range });
  const payment = payments.find((recorded) => recorded.cartId === cartId);
  if (payment) return { payment };
  if (!seesAllPayments) throw new Error("The sale may be among the payments that this member cannot see");
  return undefined;
}

export const voidSale = (payment: Payment): Promise<Payment> =>
  changePayment(payment, PAYMENT_OPERATION.VOID, ({ status }) => status === PAYMENT_STATUS.CANCELLED);

export const signSale = (payment: Payment, customerSignature: string): Promise<Payment> =>
  changePayment(
    { ...payment, customerSignature, customerSignatureCreatedAt: nowInSeconds() },
    PAYMENT_OPERATION.EDIT,
    (stored) => stored.customerSignature === customerSignature,
  );

/** A changed credit keeps its place; new ones come last. */
export function mergeCustomerAfterPayment({
  oldCustomer,
  newCustomer,
  updatedCredits = [],
}: {
  oldCustomer?: Customer;
  newCustomer: Customer;
  updatedCredits?: CustomerCredit[];
}): Customer {
  const all = [...(oldCustomer?.credits ?? []), ...updatedCredits];
  const credits = [...new Map(all.map((credit) => [credit.customerCreditId, credit])).values()];
  return normalizeCustomerRedeemables({ ...oldCustomer, ...newCustomer, credits });
}

const changePayment = (
  payment: Payment,
  operation: PAYMENT_OPERATION,
  isDone: (stored: Payment) => boolean,
) =>
  settleWrite(
    async () => (await write(payment, operation)).payment,
    async () => {
      const stored = await callGetPayment(payment);
      return isDone(stored) ? stored : undefined;
    },
  );

async function write(payment: Payment, operation: PAYMENT_OPERATION): Promise<WrittenPayment> {
  const written = await callPutPayment({ paymentId: payment.paymentId, payment, options: { operation } });
  if (!written.payment?.paymentId) throw new MissingAnswer("The service has answered without the payment");
  return written;
}
