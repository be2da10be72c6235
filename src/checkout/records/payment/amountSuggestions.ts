// The arithmetic of the dialogs that take an amount.
import type { EvaluatedCart } from "../../../../contracts/records/CheckoutCart.ts";
import { toMoney } from "../cart/money.ts";

const MOST_SUGGESTIONS = 5;
const NOTES_AND_COINS = [100, 50, 20, 10, 5, 1, 0.5, 0.1];

/** What a customer is likely to hand over, the largest amount first. */
export function suggestCashAmounts(due: number): number[] {
  const amounts = new Set([due]);
  for (const note of NOTES_AND_COINS) {
    amounts.add(note >= due ? note : toMoney(Math.ceil(divide(due, note)) * note));
    if (amounts.size >= MOST_SUGGESTIONS) break;
  }
  return [...amounts].filter((amount) => amount > 0).sort((one, other) => other - one);
}

/** The most points whose value does not exceed the amount. */
export const countPointsFor = (amount: number, cashPerPoint: number): number =>
  cashPerPoint > 0 ? Math.floor(divide(amount, cashPerPoint)) : 0;

export function suggestRedemptionPoints(
  unpaid: number,
  cashPerPoint: number,
  available: number,
  isPayPart: boolean,
): number[] {
  const needed = Math.ceil(divide(unpaid, cashPerPoint));
  const sharesOf = (whole: number, shares: number[]) => shares.map((share) => Math.floor(whole * share));
  const offered = isPayPart
    ? [10, 25, 50, 100, 200, 500, 1000, ...sharesOf(needed, [0.25, 0.5, 0.75])].filter(
        (points) => points < needed,
      )
    : [...sharesOf(available, [0.25, 0.5, 0.75, 1]).map(lowerToRoundNumber), needed, available];
  return [...new Set(offered)]
    .filter((points) => points > 0 && points <= available)
    .sort((one, other) => one - other)
    .slice(0, MOST_SUGGESTIONS);
}

type BillChargeType = "tax" | "discount" | "otherCharges";

export const percentageToAmount = (totals: EvaluatedCart, type: BillChargeType, percentage: number): number =>
  toMoney((readBase(totals, type) * percentage) / 100);

/** A base of 0 gives 0. */
export const amountToPercentage = (totals: EvaluatedCart, type: BillChargeType, amount: number): number =>
  toMoney((amount / readBase(totals, type)) * 100);

function readBase(totals: EvaluatedCart, type: BillChargeType): number {
  if (type === "discount") return totals.discountableAmount ?? 0;
  return (type === "tax" ? totals.totalExcludingTax : totals.totalNetAmount) - (totals.taxFreeAmount ?? 0);
}

function lowerToRoundNumber(points: number): number {
  const step = [100, 50, 10].find((size) => points >= size) ?? 1;
  return points - (points % step);
}

/** Without the binary remainder that would make 0.3 / 0.1 less than 3. */
const divide = (amount: number, by: number): number => Number((amount / by).toPrecision(14));
