// The kinds of entries in both generations: what each is called, and which pills show it.
import type { CustomerHistoryEntryV1 } from "../../../../contracts/records/CustomerHistoryEntry.ts";
import type { HistoryCategory } from "./HISTORY_CATEGORY.ts";

type Changes = CustomerHistoryEntryV1["changes"];

/**
 * `categories` names the pills of an action once and for all. Where it is undefined, as for
 * "pos-customer-update", `getV1HistoryCategories` looks at the changed attributes instead.
 */
export const V1_HISTORY_ACTIONS = {
  "pos-customer-update": { i18nLabel: "HistoryPosCustomerUpdate", categories: undefined },
  "set-reward-pts": { i18nLabel: "HistorySetRewardPts", categories: ["reward-points"] },
  "add-item": { i18nLabel: "HistoryAddItem", categories: ["redeemables"] },
  "add-package": { i18nLabel: "HistoryAddPackage", categories: ["redeemables"] },
  "pos-package-refund": { i18nLabel: "HistoryPosPackageRefund", categories: ["redeemables"] },
  "pos-package-use": { i18nLabel: "HistoryPosPackageUse", categories: ["redeemables"] },
  "pos-balance": { i18nLabel: "HistoryPosBalance", categories: ["redeemables", "balance"] },
  "set-balance": { i18nLabel: "HistorySetBalance", categories: ["redeemables", "balance"] },
  "set-credit": { i18nLabel: "HistorySetCredit", categories: ["redeemables", "credits"] },
  "delete-package": { i18nLabel: "HistoryDeletePackage", categories: ["redeemables"] },
  "edit-package": { i18nLabel: "HistoryEditPackage", categories: ["redeemables"] },
} as const satisfies Record<string, { i18nLabel: string; categories?: readonly HistoryCategory[] }>;

/**
 * Labels only: entries of the newer form carry their own categories, so a new event type needs no
 * pills here.
 */
export const V2_HISTORY_EVENTS = {
  "pos-checkout": "HistoryPosCheckout",
  "payment-edit": "HistoryPaymentEdit",
  "payment-void": "HistoryPaymentVoid",
  "package-add": "HistoryPackageAdd",
  "package-edit": "HistoryPackageEdit",
  "package-delete": "HistoryPackageDelete",
  "voucher-add": "HistoryVoucherAdd",
  "voucher-edit": "HistoryVoucherEdit",
  "voucher-delete": "HistoryVoucherDelete",
  "balance-adjust": "HistoryBalanceAdjust",
  "credit-adjust": "HistoryCreditAdjust",
  "points-adjust": "HistoryPointsAdjust",
  "profile-update": "HistoryProfileUpdate",
  "customers-combine": "HistoryCustomersCombined",
} as const;

/**
 * Also the label of an empty action or event type.
 */
const UNKNOWN = "HistoryUnknown";

/** What a change of such an attribute is called in a table; others go by their own name. */
export const V1_HISTORY_ATTR_LABEL = {
  balance: "Balance",
  credit: "Credit",
  rewardPts: "rewardPts",
} as const;

/** Of a sale at the till, where the changed attributes decide. Editions differ in what they call the points. */
const CATEGORIES_BY_ATTR: Record<string, readonly HistoryCategory[]> = {
  rewardPts: ["reward-points"],
  rewardPoints: ["reward-points"],
  pts: ["reward-points"],
  balance: ["balance", "redeemables"],
  credit: ["credits", "redeemables"],
};

/**
 * Translates the categories written in newer entries to pills. One may light several:
 * "credit-balance" shows under redeemables, balance and credits. Those not listed, such as
 * "profile", add none.
 */
const CATEGORIES_BY_V2: Record<string, readonly HistoryCategory[]> = {
  "reward-points": ["reward-points"],
  packages: ["redeemables"],
  "credit-balance": ["redeemables", "balance", "credits"],
  vouchers: ["vouchers"],
};

/**
 * Actions and categories come from stored entries and may be any text. `in` or a plain lookup
 * would also find inherited names such as "toString"; `Object.hasOwn` does not. Use this before
 * indexing one of the tables with such a text.
 */
export const isKeyOf = <Table extends object>(table: Table, key: string): key is keyof Table & string =>
  Object.hasOwn(table, key);

export const getV1HistoryActionLabel = (action: string) =>
  isKeyOf(V1_HISTORY_ACTIONS, action) ? V1_HISTORY_ACTIONS[action].i18nLabel : UNKNOWN;

export const getV2HistoryEventLabel = (eventType: string) =>
  isKeyOf(V2_HISTORY_EVENTS, eventType) ? V2_HISTORY_EVENTS[eventType] : UNKNOWN;

/**
 * Three outcomes: an unknown action has no pills, an action with fixed categories gives those, and
 * a sale at the till is judged by its changes. A sale that changed "pts" and "balance" gives
 * reward-points, balance and redeemables.
 */
export function getV1HistoryCategories(action: string, changes: Changes = []): readonly HistoryCategory[] {
  // With an empty list the entry is still shown under "all", which `historyEntryMatchesCategory`
  // answers before it asks here.
  if (!isKeyOf(V1_HISTORY_ACTIONS, action)) return [];
  const { categories } = V1_HISTORY_ACTIONS[action];
  if (categories) return categories;
  // A pill can come up twice, for instance when both "balance" and "credit" changed and each
  // brings "redeemables". The list is searched with `includes`, so this does no harm; counting it
  // would need distinct values.
  const found = changes.flatMap(({ attr }) =>
    isKeyOf(CATEGORIES_BY_ATTR, attr) ? (CATEGORIES_BY_ATTR[attr] ?? []) : [],
  );
  // A sale without changes, or with none that the table knows, still belongs under redeemables.
  return found.length > 0 ? found : ["redeemables"];
}

/**
 * Unlike the older form there is no fallback: missing or unknown categories leave the entry under
 * "all" alone. Repeats are possible here too.
 */
export const getV2HistoryCategories = (categories: readonly string[] = []): HistoryCategory[] =>
  categories.flatMap((category) =>
    isKeyOf(CATEGORIES_BY_V2, category) ? (CATEGORIES_BY_V2[category] ?? []) : [],
  );
