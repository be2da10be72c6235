// Recording and signing a sale. After a lost answer neither is sent again unasked.
import { PAYMENT_OPERATION } from "../../../../contracts/payments.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { CustomerCredit } from "../../../../contracts/records/Redeemables.ts";
import type { WrittenPayment } from "../../../../contracts/services/FinanceService.ts";
import { settleWrite } from "../../../core/services/lostAnswers.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { normalizeCustomerRedeemables } from "../../../customers/records/redeemables/normalizeCustomerRedeemables.ts";
import { callListAllPayments } from "../../../payments/records/paymentCalls.ts";
import { savePaymentChanges, sendPayment } from "../../../payments/records/paymentWrites.ts";

/** Rejects with `OutcomeUnknown` if the answer is lost and the search for the sale cannot tell either. */
export const recordSale = (record: Payment, seesAllPayments: boolean): Promise<WrittenPayment> =>
  settleWrite(
    () => sendPayment(record, PAYMENT_OPERATION.CREATE),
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

/** Over the payment as it is stored by now: somebody may have corrected it since the till recorded it. */
export const signSale = ({ paymentId }: Payment, customerSignature: string): Promise<Payment> =>
  savePaymentChanges(paymentId, { customerSignature, customerSignatureCreatedAt: nowInSeconds() });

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
