import { getCurrencyDecimals } from "../rules/currencies.ts";

/** Rounds to whole cents. */
export const toCents = (amount: number) => Math.round(amount * 100) / 100;

/** An amount out of a file. In a currency without cents, a mark before three digits stands between thousands. */
export const toPlainAmount = (text: string, currency: string | undefined): string =>
  getCurrencyDecimals(currency) === 0 ? text.replace(/[.,](?=\d{3}(?!\d))/g, "") : text;

/** Counts in cents, so that the sum has no more digits than its parts. */
export const addMoney = (amounts: number[]) =>
  amounts.reduce((cents, amount) => cents + Math.round(amount * 100), 0) / 100;

export const addAmounts = (entries: { amount: number }[]) => addMoney(entries.map(({ amount }) => amount));
