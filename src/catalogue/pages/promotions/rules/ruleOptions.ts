// What the rules of reward programmes and commission patterns choose from, and begin with.
import { CATALOGUE_TYPE } from "../../../../../contracts/catalogue.ts";
import { DISCOUNT_VALUE_TYPE } from "../../../../../contracts/promotions.ts";
import type { CommissionRule } from "../../../../../contracts/records/CommissionPattern.ts";
import {
  POINTS_ON_PURCHASE_TYPE,
  type RewardCollectionRule,
  type RewardRedemptionRule,
} from "../../../../../contracts/records/RewardProgram.ts";
import { createRandomId } from "../../../../core/values/createRandomId.ts";

/**
 * The values double as keys of ItemOptions, which is how a row finds the list for its picker. A
 * value without an entry there would leave the row with no picker.
 */
export const REWARD_ITEM_TYPE_OPTIONS = [
  { value: "Tags", i18nLabel: "Tags" },
  { value: CATALOGUE_TYPE.SERVICE, i18nLabel: "Services" },
  { value: CATALOGUE_TYPE.PRODUCT, i18nLabel: "Products" },
  { value: CATALOGUE_TYPE.PACKAGE, i18nLabel: "Packages" },
] as const;

/**
 * Top-ups can earn commission but have no list of items, so the commission row shows no picker for
 * them.
 */
export const COMMISSION_ITEM_TYPE_OPTIONS = [
  ...REWARD_ITEM_TYPE_OPTIONS,
  { value: CATALOGUE_TYPE.TOPUP, i18nLabel: "Topup" },
] as const;

export const POINTS_ON_PURCHASE_TYPE_TABS = [
  { id: POINTS_ON_PURCHASE_TYPE.ABSOLUTE, i18nLabel: "Absolute" },
  { id: POINTS_ON_PURCHASE_TYPE.PERCENTAGE, i18nLabel: "Percentage" },
] as const;

export const COMMISSION_WORK_TYPE_OPTIONS = [
  { value: "sales", i18nLabel: "Sales" },
  { value: "services", i18nLabel: "Services" },
] as const;

/**
 * The commission row tests the stored id against "amount" and treats anything else as a
 * percentage.
 */
export const COMMISSION_VALUE_TYPE_TABS = [
  { id: DISCOUNT_VALUE_TYPE.Percentage, i18nLabel: "Percentage" },
  { id: DISCOUNT_VALUE_TYPE.Amount, i18nLabel: "Value" },
] as const;

/**
 * Values are strings because radio items use them as keys. The card turns them into numbers, so
 * "2" is stored as 2, and each must therefore stay numeric.
 */
export const PATTERN_TYPE_OPTIONS = [
  {
    value: "1",
    i18nLabel: "Version1",
    i18nDescription: "Version1Desc",
    picture: "/illustrations/commissions/shared.svg",
  },
  {
    value: "2",
    i18nLabel: "Version2",
    i18nDescription: "Version2Desc",
    picture: "/illustrations/commissions/each.svg",
  },
] as const;

/**
 * A function and not a shared constant, so that each new rule gets an id and an itemIds array of
 * its own.
 */
const createRewardRule = () => ({ id: String(Math.random()), itemType: CATALOGUE_TYPE.SERVICE, itemIds: [] });

/**
 * Starts as a percentage of 0, so the points field shows 0 and not an empty box.
 */
export const createCollectionRule = (): RewardCollectionRule => ({
  ...createRewardRule(),
  pointsOnPurchaseType: POINTS_ON_PURCHASE_TYPE.PERCENTAGE,
  pointsOnPurchase: 0,
});

/**
 * The number and its text have to agree from the start, as the row later writes them together.
 */
export const createRedemptionRule = (): RewardRedemptionRule => ({
  ...createRewardRule(),
  redemptionPoints: 0,
  redemptionPointsStr: "0",
});

/**
 * The two ids come from separate draws, so neither can stand in for the other. Items and members
 * begin empty, which is not the same as choosing all of them: that takes the ALL entry.
 */
export const createCommissionRuleDefaults = (): CommissionRule => ({
  id: createRandomId(),
  conditionId: createRandomId(),
  itemIds: [],
  itemType: CATALOGUE_TYPE.SERVICE,
  workType: "sales",
  commsType: DISCOUNT_VALUE_TYPE.Percentage,
  commsValue: 0,
  memberIds: [],
  includesRedemption: false,
});
