/** How the screens with two panels divide their width, for `SplitPanel`. */
export const CHECKOUT_SPLIT_LAYOUTS = {
  menu: { defaultRatio: 0.6, minLeftWidth: 400, minRightWidth: 320, persistKey: "checkout-menu-panel" },
  reviewPayment: {
    defaultRatio: 0.55,
    minLeftWidth: 360,
    minRightWidth: 320,
    persistKey: "checkout-review-payment-panel",
  },
  completed: {
    defaultRatio: 0.55,
    minLeftWidth: 360,
    minRightWidth: 320,
    persistKey: "checkout-completed-panel",
  },
  settingsMenuLayout: {
    defaultRatio: 0.6,
    minLeftWidth: 400,
    minRightWidth: 300,
    persistKey: "checkout-settings-menu-layout-panel",
  },
} as const;
