// The values that catalogue records carry on the wire.

export const CATALOGUE_TYPE = {
  PRODUCT: "Product",
  SERVICE: "Service",
  BUNDLE: "Bundle",
  DISCOUNT: "Discount",
  VOUCHER: "Voucher",
  PACKAGE: "Package",
  DEPOSIT: "Deposit",
  TOPUP: "Topup",
  TOPUP_CREDIT: "TopupCredit",
  ENCASH: "Encash",
  SPENDING: "Spending",
  REWARD_PROGRAM: "RewardProgram",
  COMMISSION_PATTERN: "CommissionPattern",
} as const;
export type CATALOGUE_TYPE = (typeof CATALOGUE_TYPE)[keyof typeof CATALOGUE_TYPE];

export const PRICE_STRATEGY = { fixed: "fixed", free: "free", varied: "varied", custom: "custom" } as const;
export type PRICE_STRATEGY = keyof typeof PRICE_STRATEGY;

export const VALUE_TYPE = { Percentage: "percentage", Amount: "amount" } as const;
export type VALUE_TYPE = (typeof VALUE_TYPE)[keyof typeof VALUE_TYPE];

export type CatalogueStatus = "active" | "inactive";

/** Stands in `availBranches` for every branch; so does a missing or an empty list. */
export const ALL_BRANCHES = "ALL";
