/** What the history can be narrowed to, in the order of its pills. */
export const HISTORY_CATEGORY = [
  { id: "all", i18nLabel: "All" },
  { id: "reward-points", i18nLabel: "RewardPoints" },
  { id: "balance", i18nLabel: "Balance" },
  { id: "credits", i18nLabel: "Credits" },
  { id: "redeemables", i18nLabel: "Redeemables" },
  { id: "vouchers", i18nLabel: "Vouchers" },
] as const;
export type HistoryCategory = (typeof HISTORY_CATEGORY)[number]["id"];
