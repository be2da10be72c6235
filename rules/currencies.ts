// Currency codes are stored in small letters; capitals count the same.

/** For records that carry no currency. */
export const DEFAULT_CURRENCY = "myr";

type CurrencyCode = string | null | undefined;

export const CURRENCY_SYMBOLS: ReadonlyMap<string, string> = new Map([
  ["myr", "RM"],
  ["sgd", "$"],
  ["thb", "฿"],
  ["idr", "Rp"],
  ["php", "₱"],
  ["vnd", "₫"],
  ["aud", "$"],
]);

const CURRENCY_DECIMALS = new Map([
  ["vnd", 0],
  ["idr", 0],
]);

export const getCurrencyDecimals = (code?: CurrencyCode): number =>
  CURRENCY_DECIMALS.get(code?.toLowerCase() ?? "") ?? 2;

/** A currency without a symbol shows its code. */
export const getCurrencySymbol = (code?: CurrencyCode): string =>
  code ? (CURRENCY_SYMBOLS.get(code.toLowerCase()) ?? code.toUpperCase()) : "";
