import { PAYMENT_METHOD, PAYMENT_RECORD_VERSION } from "../contracts/payments.ts";
import type { Payment } from "../contracts/records/Payment.ts";

/** The totals that a customer reads. From the third version on, what was paid with points is a discount. */
export function addUpReceipt({ version = 1, totalIncludingTax = 0, rounding = 0, payments }: Payment) {
  const pointLines = (payments ?? []).filter(
    (line) => version >= PAYMENT_RECORD_VERSION.V3 && line?.paymentMethod === PAYMENT_METHOD.REWARD_PTS,
  );
  const points = pointLines.reduce((sum, { total }) => sum + (total ?? 0), 0);
  const totalAfterTax = totalIncludingTax - points;
  return { pointLines, points, totalAfterTax, grandTotal: totalAfterTax + rounding };
}
