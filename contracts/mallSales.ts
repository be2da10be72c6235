/** The mall's system knows these kinds of payment and no others. */
export const TANGENT_TENDER_CODES = [
  "cash",
  "tng",
  "visa",
  "mastercard",
  "amex",
  "voucher",
  "othersamount",
] as const;
export type TangentTenderCode = (typeof TANGENT_TENDER_CODES)[number];
