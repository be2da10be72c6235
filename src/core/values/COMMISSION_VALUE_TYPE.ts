/** Whether a commission is a share of the price or a sum. */
export const COMMISSION_VALUE_TYPE = {
  PERCENTAGE: "percentage",
  Percentage: "percentage",
  AMOUNT: "amount",
  Amount: "amount",
} as const;
export type COMMISSION_VALUE_TYPE = (typeof COMMISSION_VALUE_TYPE)[keyof typeof COMMISSION_VALUE_TYPE];
