/**
 * Holds the currencies a business can have as lower-case codes, with a type and a list of labelled
 * options drawn from them.
 */
export const BUSINESS_CURRENCY = {
  MYR: "myr",
  SGD: "sgd",
  PHP: "php",
  VND: "vnd",
  IDR: "idr",
  THB: "thb",
  AUD: "aud",
} as const;
/**
 * Shares its name with the constant, so one import gives both. A new currency widens this type by
 * itself, but has to be added to the options by hand.
 */
export type BUSINESS_CURRENCY = (typeof BUSINESS_CURRENCY)[keyof typeof BUSINESS_CURRENCY];

/** The same in every language. */
export const BUSINESS_CURRENCY_OPTIONS = [
  { label: "RM (Malaysia Ringgit)", value: BUSINESS_CURRENCY.MYR },
  { label: "$ (Singapore Dollar)", value: BUSINESS_CURRENCY.SGD },
  { label: "$ (Australian Dollar)", value: BUSINESS_CURRENCY.AUD },
  { label: "฿ (Thai Baht)", value: BUSINESS_CURRENCY.THB },
  { label: "Rp (Indonesia Rupee)", value: BUSINESS_CURRENCY.IDR },
  { label: "₱ (Phillipine Peso)", value: BUSINESS_CURRENCY.PHP },
  { label: "₫ (Vietnamese đồng)", value: BUSINESS_CURRENCY.VND },
];
