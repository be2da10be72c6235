// The lines by which a recorded payment was paid, and what a person may change in them.
import { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import { roundAmount } from "../../core/money/formatMoney.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

const { CASH } = PAYMENT_METHOD;

/** Not a deposit or an earlier payment that came off the bill. */
export const isPaidNow = ({ type }: SubPayment): boolean => type !== "DEPOSIT" && type !== "PREVIOUS";

/** What belongs to the old method goes with it: its change, its points and the credit that it drew on. */
export function withMethod(line: SubPayment, method: string): SubPayment {
  if (method === line.paymentMethod) return line;
  const { cashTendered, cashChange, rewardPtsRedempted, redeemCreditId, ...kept } = line;
  return { ...kept, paymentMethod: method, name: method };
}

export const withAmount = (line: SubPayment, total: number): SubPayment =>
  withCashTendered({ ...line, total, price_amount: total }, line.cashTendered ?? 0);

export function withCashTendered(line: SubPayment, tendered: number): SubPayment {
  const { cashTendered, cashChange, ...kept } = line;
  if (line.paymentMethod !== CASH || !(tendered > 0)) return kept;
  const change = roundAmount(tendered - (line.total ?? 0));
  return { ...kept, cashTendered: tendered, ...(change > 0 && { cashChange: change }) };
}

export const createCashLine = (): SubPayment => ({
  id: createRandomId(),
  paymentMethod: CASH,
  name: CASH,
  quantity: 1,
  price_amount: 0,
  total: 0,
});

export const sumLines = (lines: readonly SubPayment[]): number =>
  lines.reduce((sum, { total }) => sum + (total ?? 0), 0);

/** Undefined while the lines pay the bill to within a cent. */
export function findMismatch(payment: Payment, lines: readonly SubPayment[]) {
  const expected = roundAmount((payment.totalIncludingTax ?? 0) + (payment.rounding ?? 0));
  const difference = roundAmount(Math.abs(sumLines(lines.filter(isPaidNow)) - expected));
  return difference > 0.01 ? { expected, difference } : undefined;
}
