/** What the editor says about each number. */
export const STORED_VALUE_TEXTS = {
  balance: {
    i18nName: "OutstandingBalance",
    i18nHeader: "EditOutstandingBalance",
    i18nDescription: "OutstandingBalanceExplanation",
    i18nEdit: "SetBalanceDirectlyDesc",
    i18nMath: "AdjustBalanceByAmountDesc",
    add: { i18nLabel: "PayBack", i18nDescription: "PayBackDesc" },
    subtract: { i18nLabel: "OweMore", i18nDescription: "OweMoreDesc" },
  },
  credit: {
    i18nName: "DefaultCredit",
    i18nHeader: "EditDefaultCredit",
    i18nDescription: "DefaultCreditExplanation",
    i18nEdit: "SetCreditDirectlyDesc",
    i18nMath: "AdjustCreditByAmountDesc",
    add: { i18nLabel: "TopUp", i18nDescription: "TopUpCreditDesc" },
    subtract: { i18nLabel: "Redeem", i18nDescription: "RedeemCreditDesc" },
  },
  rewardPts: {
    i18nName: "RewardPts",
    i18nHeader: "EditRewardPts",
    i18nDescription: "RewardPtsExplanation",
    i18nEdit: "SetRewardPtsDirectlyDesc",
    i18nMath: "AdjustRewardPtsByAmountDesc",
    add: { i18nLabel: "Earn", i18nDescription: "EarnRewardPtsDesc" },
    subtract: { i18nLabel: "Redeem", i18nDescription: "RedeemRewardPtsDesc" },
  },
  totalSpentLifeTime: {
    i18nName: "LifetimeValue",
    i18nHeader: "EditLifetimeValue",
    i18nDescription: "LifetimeValueExplanation",
    i18nEdit: "EditValueDirectlyDesc",
    i18nMath: "CalculateValueDesc",
    add: { i18nLabel: "Add", i18nDescription: "AddToCurrentValue" },
    subtract: { i18nLabel: "Subtract", i18nDescription: "SubtractFromCurrentValue" },
  },
} as const;
/**
 * Derived from the keys of the table, so a new entry there widens this union by itself. The keys
 * also steer rules outside the table: `rewardPts` is cut to whole numbers and shown with a points
 * suffix in place of a currency symbol, and only `balance` accepts a typed value below 0. Another
 * key would be treated as money that may not be typed below 0, unless those comparisons are
 * extended with it.
 */
export type StoredValueField = keyof typeof STORED_VALUE_TEXTS;
