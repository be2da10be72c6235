/** The till names top-ups by a text key. */
const ITEM_NAMES = new Map([
  ["BalanceTopUp", "Balance top up"],
  ["CreditTopUp", "Credit top up"],
]);

/** As documents, which are in English, have a sold item. */
export const nameItem = (name: string): string => ITEM_NAMES.get(name) ?? name;
