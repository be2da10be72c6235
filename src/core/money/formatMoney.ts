// Every amount that a screen, a report or a receipt shows. Amounts are in the main unit: ringgit, not sen.
import { getCurrencyDecimals, getCurrencySymbol } from "../../../rules/currencies.ts";

/** Some services write amounts as decimal texts. */
type Amount = number | string | null | undefined;

type MoneyValue = number | { amount?: number } | null | undefined;

/** As "RM 12.50", without thousands separators. An unknown amount is 0; without a currency it has no symbol. */
export function formatMoney(amount: Amount, currency?: string | null): string {
  const symbol = getCurrencySymbol(currency);
  const text = formatAmount(amount, currency);
  return symbol ? `${symbol} ${text}` : text;
}

export const formatMoneyValue = (value: MoneyValue, currency?: string | null): string =>
  formatMoney(getAmount(value), currency);

export const formatAmount = (amount: Amount, currency?: string | null): string =>
  roundAmount(Number(amount) || 0, currency).toFixed(getCurrencyDecimals(currency));

/**
 * Ties go up, -0.125 to -0.12. The product is a binary number and stays one: 1.005 lies just below its tie and
 * gives 1. Receipts and totals of years agree on this.
 */
export function roundAmount(amount: number | undefined, currency?: string | null): number {
  const unit = 10 ** getCurrencyDecimals(currency);
  return Math.round((amount ?? Number.NaN) * unit) / unit;
}

/** In a currency without cents nobody can type those that a sum has. Typed as it is shown, it is meant as a whole. */
export const readTypedAmount = (typed: number, sum: number, currency?: string | null): number =>
  roundAmount(typed, currency) === roundAmount(sum, currency) ? sum : typed;

export const getAmount = (value: MoneyValue): number | undefined =>
  typeof value === "object" && value !== null ? value.amount : (value ?? 0);
