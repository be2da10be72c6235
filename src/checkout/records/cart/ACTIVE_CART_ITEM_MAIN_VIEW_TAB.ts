/** The lists of the customer's panel. */
export const ACTIVE_CART_ITEM_MAIN_VIEW_TAB = {
  REDEEMABLE_CREDITS: "redeemable-credits",
  REDEEMABLE_BUNDLES: "redeemable-bundles",
  VOUCHERS: "vouchers",
  NOTES: "notes",
} as const;
/**
 * Shares its name with the object above, so one import serves as both value and type.
 */
export type ACTIVE_CART_ITEM_MAIN_VIEW_TAB =
  (typeof ACTIVE_CART_ITEM_MAIN_VIEW_TAB)[keyof typeof ACTIVE_CART_ITEM_MAIN_VIEW_TAB];

/**
 * The array's order is its own and differs from the object's: bundles come before credits.
 * `i18nLabel` holds a key to be translated, not the text.
 */
export const getActiveCartItemMainViewTabs = () =>
  [
    { id: ACTIVE_CART_ITEM_MAIN_VIEW_TAB.REDEEMABLE_BUNDLES, i18nLabel: "RedeemableBundles" },
    { id: ACTIVE_CART_ITEM_MAIN_VIEW_TAB.REDEEMABLE_CREDITS, i18nLabel: "RedeemableCredits" },
    { id: ACTIVE_CART_ITEM_MAIN_VIEW_TAB.VOUCHERS, i18nLabel: "Vouchers" },
    { id: ACTIVE_CART_ITEM_MAIN_VIEW_TAB.NOTES, i18nLabel: "Notes" },
  ] as const;
