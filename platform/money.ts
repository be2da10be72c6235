/** Rounds to whole cents. */
export const toCents = (amount: number) => Math.round(amount * 100) / 100;

/** They have no cents, so a mark before three digits stands between thousands. */
const CURRENCIES_WITHOUT_CENTS: readonly unknown[] = ["idr", "vnd"];

/** An amount out of a file, without the marks between its thousands. */
export const toPlainAmount = (text: string, currency: string | undefined): string =>
  CURRENCIES_WITHOUT_CENTS.includes(currency?.toLowerCase())
    ? text.replace(/[.,](?=\d{3}(?!\d))/g, "")
    : text;

/** Counts in cents, so that the sum has no more digits than its parts. */
export const addMoney = (amounts: number[]) =>
  amounts.reduce((cents, amount) => cents + Math.round(amount * 100), 0) / 100;

export const addAmounts = (entries: { amount: number }[]) => addMoney(entries.map(({ amount }) => amount));
