const CURRENCY_DECIMALS = new Map([
  ["vnd", 0],
  ["idr", 0],
]);

/** Codes are stored in small letters; capitals count the same. */
export const getCurrencyDecimals = (code?: string | null): number =>
  CURRENCY_DECIMALS.get(code?.toLowerCase() ?? "") ?? 2;
