import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";

/** The sale that took a deposit off its bill. A voided sale has given the deposit back. */
export function findDepositUtilization(payment: Payment, allPayments: readonly Payment[]) {
  const sale =
    payment.purpose === PAYMENT_PURPOSE.DEPOSIT
      ? allPayments.find(
          ({ status, previousPayments }) =>
            status !== PAYMENT_STATUS.CANCELLED &&
            previousPayments?.some(({ id }) => id === payment.paymentId),
        )
      : undefined;
  return { utilized: sale !== undefined, utilizedPaymentId: sale?.paymentId };
}
