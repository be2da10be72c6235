/** Rounds to whole cents. */
export const toCents = (amount: number) => Math.round(amount * 100) / 100;

/** Counts in cents, so that the sum has no more digits than its parts. */
export const addMoney = (amounts: number[]) =>
  amounts.reduce((cents, amount) => cents + Math.round(amount * 100), 0) / 100;

export const addAmounts = (entries: { amount: number }[]) => addMoney(entries.map(({ amount }) => amount));
