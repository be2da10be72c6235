// The points that one unit of a line earns or costs. The last rule that applies decides.
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import {
  POINTS_ON_PURCHASE_TYPE,
  type RewardCollectionRule,
  type RewardProgram,
  type RewardRule,
} from "../../../../contracts/records/RewardProgram.ts";
import { isRewardPtsEligibleItem } from "../../../../rules/saleItems.ts";
import { completeCollectionRule } from "../../../catalogue/records/rules.ts";
import { isTakenBack } from "../cart/lineKinds.ts";
import { toMoney } from "../cart/money.ts";
import { matchesRewardRule, toRuleSubject } from "./matchRules.ts";

interface ProgramUse {
  item: PaymentItem;
  rewardProgram: RewardProgram | null | undefined;
}

/** The line with both of its point values worked out by this programme. */
export const applyRewardProgram = <Item extends PaymentItem>(
  item: Item,
  rewardProgram: RewardProgram | null | undefined,
): Item => ({
  ...item,
  rewardPtsCollectedPerItem: getRewardPtsCollectedPerItem({ item, rewardProgram }),
  rewardPtsRedemptedPerItem: getRewardPtsRedemptedPerItem({ item, rewardProgram }),
});

export function getRewardPtsCollectedPerItem({ item, rewardProgram }: ProgramUse): number | undefined {
  if (item.isOverwrittingRewardPtsCollectedPerItem) {
    return Number.isFinite(item.rewardPtsCollectedPerItem) ? item.rewardPtsCollectedPerItem : undefined;
  }
  if (!rewardProgram || !isRewardPtsEligibleItem(item)) return undefined;
  const condition = findRule(rewardProgram.conditions?.collection, item);
  return condition ? getPointsOnPurchase({ condition, item }) : 0;
}

export const getRewardPtsRedemptedPerItem = ({ item, rewardProgram }: ProgramUse): number =>
  (item.isOverwrittingRewardPtsRedemptedPerItem
    ? item.rewardPtsRedemptedPerItem
    : findRule(rewardProgram?.conditions?.redemption, item)?.redemptionPoints) || 0;

/** Below 0 for goods that are taken back, by as much as their sale gave. */
export function getPointsOnPurchase({
  condition,
  item,
}: {
  condition: RewardCollectionRule;
  item: PaymentItem;
}): number {
  const { pointsOnPurchaseType, pointsOnPurchase } = completeCollectionRule(condition);
  const { totalExcludingTax, quantity = 1 } = item;
  const direction = isTakenBack(item) ? -1 : 1;
  if (pointsOnPurchaseType === POINTS_ON_PURCHASE_TYPE.ABSOLUTE) return direction * pointsOnPurchase || 0;
  if (!quantity) return 0;
  // In whole cents, or a binary remainder would decide which way half a point goes.
  const cents = Math.round(toMoney(totalExcludingTax) * 100) * direction;
  return direction * Math.round((pointsOnPurchase * cents) / (10_000 * quantity)) || 0;
}

const findRule = <Rule extends RewardRule>(rules: readonly Rule[] | undefined, item: PaymentItem) =>
  rules?.findLast((condition) => matchesRewardRule({ condition, ...toRuleSubject(item) }));
