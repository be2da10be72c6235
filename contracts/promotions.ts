// The values that discounts and vouchers carry on the wire.

export const DISCOUNT_TYPE = {
  WholeBillDiscount: "whole-bill-discount",
  CategoryDiscount: "category-discount",
  ItemDiscount: "item-discount",
  ComplimentaryItem: "complimentary-item",
  ThirdParty: "third-party",
  Bundle: "bundle",
} as const;
export type DISCOUNT_TYPE = (typeof DISCOUNT_TYPE)[keyof typeof DISCOUNT_TYPE];

export const DISCOUNT_CONDITION_TYPE = {
  Item: "item",
  Tag: "tag",
  TotalPrice: "total-price",
  Quantity: "quantity",
  None: "none",
} as const;
export type DISCOUNT_CONDITION_TYPE = (typeof DISCOUNT_CONDITION_TYPE)[keyof typeof DISCOUNT_CONDITION_TYPE];

export const DISCOUNT_VALUE_TYPE = { Percentage: "percentage", Amount: "amount" } as const;
export type DISCOUNT_VALUE_TYPE = (typeof DISCOUNT_VALUE_TYPE)[keyof typeof DISCOUNT_VALUE_TYPE];
