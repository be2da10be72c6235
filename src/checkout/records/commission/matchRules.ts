// Which rules of a commission pattern or a reward programme apply to a line.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CommissionRule } from "../../../../contracts/records/CommissionPattern.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { ALL, type CompleteCommissionRule } from "../../../catalogue/records/rules.ts";

export interface RuleSubject {
  itemTags?: readonly string[];
  itemClassification?: CATALOGUE_TYPE;
  itemId?: string;
  /**
   * Matters to commission rules alone; matchesRewardRule does not look at it.
   */
  purposeId?: ITEM_PURPOSE;
}

/**
 * Gives the fields the names under which the matchers take them, so that the result can be spread
 * into a call.
 */
export const toRuleSubject = ({ tags, classification, id, purposeId }: PaymentItem): RuleSubject => ({
  itemTags: tags,
  itemClassification: classification,
  itemId: id,
  purposeId,
});

export function matchesRewardRule({
  condition: { itemType, itemIds },
  itemTags = [],
  itemClassification,
  itemId,
}: RuleSubject & { condition: Pick<CommissionRule, "itemType" | "itemIds"> }): boolean {
  // Even ALL needs at least one tag on the line, because some is false for an empty list.
  if (itemType === "Tags") return itemTags.some((tagId) => covers(itemIds, tagId));
  // Without the first check, a rule and a line that both lack a type would count as equal.
  return itemType !== undefined && itemType === itemClassification && covers(itemIds, itemId);
}

/**
 * The check for redemptions comes first and binds top-up rules too. Those then match with an empty
 * itemIds, which matchesRewardRule would refuse.
 */
export const matchCommissionRuleV1 = ({
  rule,
  ...subject
}: RuleSubject & { rule: CommissionRule }): boolean =>
  (subject.purposeId !== ITEM_PURPOSE.PACKAGE || rule.includesRedemption === true) &&
  (isTopUpRule(rule, subject) || matchesRewardRule({ condition: rule, ...subject }));

/**
 * An empty memberIds reaches nobody, so such a rule never applies.
 */
export const matchCommissionRuleV2 = ({
  memberId,
  ...use
}: RuleSubject & { rule: CompleteCommissionRule; memberId: string }): boolean =>
  covers(use.rule.memberIds, memberId) && matchCommissionRuleV1(use);

/**
 * A missing list covers nothing, whereas ALL covers even an id that is undefined.
 */
const covers = (ids: readonly string[] | undefined, id: string | undefined): boolean =>
  ids?.some((one) => one === ALL || one === id) ?? false;

/** It covers balance and credit alike, and names no items. */
const isTopUpRule = ({ itemType }: CommissionRule, { itemId }: RuleSubject): boolean =>
  itemType === CATALOGUE_TYPE.TOPUP &&
  (itemId === CATALOGUE_TYPE.TOPUP || itemId === CATALOGUE_TYPE.TOPUP_CREDIT);
