// What can be asked of a customer's stored value.

export const REDEEMABLE_CREDIT_ACTION = {
  ADD_PACKAGE: "add-package",
  ADD_ITEM: "add-item",
  SET_PACKAGE: "set-package",
  DELETE_PACKAGE: "delete-package",
  SET_BALANCE: "set-balance",
  SET_CREDIT: "set-credit",
  SET_REWARD_PTS: "set-reward-pts",
} as const;
/**
 * The union of the constant's values, not of its keys: "add-package" fits, "ADD_PACKAGE" does not.
 * Type and constant share one name, so a single import serves for both.
 */
export type REDEEMABLE_CREDIT_ACTION =
  (typeof REDEEMABLE_CREDIT_ACTION)[keyof typeof REDEEMABLE_CREDIT_ACTION];

export const REDEEMABLE_VOUCHER_ACTION = {
  ADD_VOUCHER: "add-voucher",
  SET_VOUCHER: "set-voucher",
  DELETE_VOUCHER: "delete-voucher",
} as const;
/**
 * Derived from the constant, so an action added there is accepted here too.
 */
export type REDEEMABLE_VOUCHER_ACTION =
  (typeof REDEEMABLE_VOUCHER_ACTION)[keyof typeof REDEEMABLE_VOUCHER_ACTION];
