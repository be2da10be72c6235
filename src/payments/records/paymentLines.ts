// The lines by which a recorded payment was paid, and what a person may change in them.
import { PAYMENT_METHOD } from "../../../contracts/payments.ts";
import type { Payment, SubPayment } from "../../../contracts/records/Payment.ts";
import type { RewardProgram } from "../../../contracts/records/RewardProgram.ts";
import { roundAmount } from "../../core/money/formatMoney.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

const { CASH, REWARD_PTS } = PAYMENT_METHOD;

/** Not a deposit or an earlier payment that came off the bill. */
export const isPaidNow = ({ type }: SubPayment): boolean => type !== "DEPOSIT" && type !== "PREVIOUS";

/** What belongs to the old method goes with it: its change, its points and the credit that it drew on. */
export function withMethod(line: SubPayment, method: string): SubPayment {
  if (method === line.paymentMethod) return line;
  const { cashTendered, cashChange, rewardPtsRedempted, redeemCreditId, ...kept } = line;
  return { ...kept, paymentMethod: method, name: method };
}

export const isPaidWithPoints = ({ paymentMethod }: SubPayment): boolean => paymentMethod === REWARD_PTS;

/** The points that one unit of the currency costs: as in the sale itself, else by the programme, if that takes points. */
export function findPointsRate({ payments = [] }: Payment, program: RewardProgram | null | undefined) {
  const lines = payments.filter(isPaidWithPoints);
  const points = lines.reduce((sum, { rewardPtsRedempted = 0 }) => sum + rewardPtsRedempted, 0);
  if (sumLines(lines) > 0) return points / sumLines(lines);
  return (program?.redeemableAsCashDiscount && program.pointToCashRate) || undefined;
}

/**
 * An edited line says what it takes from the customer: the points that its amount costs, or the credit that it was
 * recorded with, also if it had another method in between.
 */
export function withStoredValue(line: SubPayment, recorded: Payment, pointsRate = 0): SubPayment {
  if (isPaidWithPoints(line))
    return { ...line, rewardPtsRedempted: Math.round((line.total ?? 0) * pointsRate) };
  const earlier = recorded.payments?.find(
    ({ id, paymentMethod }) => id === line.id && paymentMethod === line.paymentMethod,
  );
  return earlier?.redeemCreditId
    ? { ...line, name: earlier.name, redeemCreditId: earlier.redeemCreditId }
    : line;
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

/** What the customer paid or owes for it, on the day of the sale. */
export const getPayableTotal = ({ totalIncludingTax, rounding }: Payment): number =>
  roundAmount((totalIncludingTax ?? 0) + (rounding ?? 0));

/** A changed split has to pay the bill. One that never did stays as it was recorded. */
export const maySaveSplit = (recorded: Payment, lines: readonly SubPayment[] = []): boolean =>
  !findMismatch(recorded, lines) || writeSplit(lines) === writeSplit(recorded.payments);

const writeSplit = (lines: readonly SubPayment[] = []) =>
  lines.map(({ paymentMethod, total }) => `${paymentMethod} ${total ?? 0}`).join();

/** Undefined while the lines pay the bill, to the cent or as the currency shows it. */
export function findMismatch(payment: Payment, lines: readonly SubPayment[], currency?: string) {
  const expected = getPayableTotal(payment);
  const paid = roundAmount(sumLines(lines.filter(isPaidNow)), currency);
  const difference = roundAmount(Math.abs(paid - roundAmount(expected, currency)), currency);
  return difference > 0 ? { expected, difference } : undefined;
}

/** In a currency without cents nobody can type those that a bill has. The last line takes them. */
export function withFraction(payment: Payment, lines: SubPayment[], currency: string): SubPayment[] {
  const last = lines.findLastIndex(isPaidNow);
  const line = lines[last];
  if (!line || findMismatch(payment, lines, currency)) return lines;
  const others = sumLines(lines.toSpliced(last, 1).filter(isPaidNow));
  const total = roundAmount(getPayableTotal(payment) - others);
  return total === line.total ? lines : lines.with(last, { ...line, total, price_amount: total });
}
