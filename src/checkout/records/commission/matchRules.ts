// Which rules of a commission pattern or a reward programme apply to a line.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CommissionRule } from "../../../../contracts/records/CommissionPattern.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";

export interface RuleSubject {
  itemTags?: readonly string[];
  itemClassification?: CATALOGUE_TYPE;
  itemId?: string;
  purposeId?: ITEM_PURPOSE;
}

const ALL = "ALL";

export const toRuleSubject = ({ tags, classification, id, purposeId }: PaymentItem): RuleSubject => ({
  itemTags: tags,
  itemClassification: classification,
  itemId: id,
  purposeId,
});

export function matchesRewardRule({
  condition: { itemType, itemIds = [] },
  itemTags = [],
  itemClassification,
  itemId,
}: RuleSubject & { condition: Pick<CommissionRule, "itemType" | "itemIds"> }): boolean {
  if (itemType === "Tags") return itemIds.some((tagId) => itemTags.includes(tagId));
  if (itemType === undefined || itemType !== itemClassification) return false;
  return itemIds.some((id) => id === ALL || id === itemId);
}

export const matchCommissionRuleV1 = ({
  rule,
  ...subject
}: RuleSubject & { rule: CommissionRule }): boolean =>
  coversPurpose(rule, subject) && matchesRewardRule({ condition: rule, ...subject });

export function matchCommissionRuleV2({
  rule,
  memberId,
  ...subject
}: RuleSubject & { rule: CommissionRule; memberId: string }): boolean {
  if (!coversPurpose(rule, subject)) return false;
  if (rule.memberIds && !rule.memberIds.some((id) => id === ALL || id === memberId)) return false;
  const isTopUp = subject.itemId === CATALOGUE_TYPE.TOPUP || subject.itemId === CATALOGUE_TYPE.TOPUP_CREDIT;
  return (
    (isTopUp && rule.itemType === CATALOGUE_TYPE.TOPUP) || matchesRewardRule({ condition: rule, ...subject })
  );
}

const coversPurpose = (rule: CommissionRule, { purposeId }: RuleSubject): boolean =>
  purposeId !== ITEM_PURPOSE.PACKAGE || rule.includesRedemption === true;
