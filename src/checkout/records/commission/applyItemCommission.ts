// What the staff earn by a line. Version 1 of a pattern gives a total that the members share; version 2 gives an
// amount for each member. In both, the last rule that applies decides.
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import {
  type ItemCommission,
  WORK_TYPES,
  type WorkType,
  type WorkTypeCommission,
} from "../../../../contracts/records/ItemCommission.ts";
import type { BillWideDiscount, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { type CompleteCommissionRule, completeCommissionRule } from "../../../catalogue/records/rules.ts";
import { roundedIntegerOr0, sumOf } from "../../../core/values/numbers.ts";
import { isTakenBack } from "../cart/lineKinds.ts";
import { toMoney } from "../cart/money.ts";
import { getItemValueForCommission, getTotalBillValue } from "./getItemValueForCommission.ts";
import {
  matchCommissionRuleV1,
  matchCommissionRuleV2,
  type RuleSubject,
  toRuleSubject,
} from "./matchRules.ts";

interface PatternUse<Item> {
  item: Item;
  commissionPattern: CommissionPattern;
  billWideDiscounts?: readonly BillWideDiscount[];
  totalBillValue?: number;
}

export function applyItemCommission<Item extends PaymentItem>(
  item: Item,
  commissionPattern: CommissionPattern | null | undefined,
  billWideDiscounts?: readonly BillWideDiscount[],
  totalBillValue?: number,
): Item {
  if (!commissionPattern) return item;
  const apply = commissionPattern.version === 2 ? applyCommissionPatternV2 : applyCommissionPatternV1;
  return apply({ item, commissionPattern, billWideDiscounts, totalBillValue });
}

export function recomputeItemCommissions<Item extends PaymentItem>({
  cart,
  commissionPattern,
  billWideDiscounts,
}: {
  cart: { items?: readonly Item[] } | null | undefined;
  commissionPattern: CommissionPattern | null | undefined;
  billWideDiscounts?: readonly BillWideDiscount[];
}): Item[] {
  const items = cart?.items ?? [];
  const totalBillValue = getTotalBillValue(items, commissionPattern);
  return items.map((item) =>
    item.classification && item.id
      ? applyItemCommission(item, commissionPattern, billWideDiscounts, totalBillValue)
      : item,
  );
}

export function applyCommissionPatternV1<Item extends PaymentItem>(use: PatternUse<Item>): Item {
  const { item, commissionPattern } = use;
  if (!item.classification || !item.id || item.commsOverwrite) return item;
  const itemValue = findItemValue(use);
  const commission = mapWorkTypes(item.commission, (held, workType) => {
    const { totalComms, ...rule } = computeWorkTypeCommissionV1({
      ...toRuleSubject(item),
      commissionPattern,
      itemValue,
      quantity: countUnits(item),
      workType,
    });
    if (listChosenMembers(held).length === 0) return { ...held, ...rule, totalComms: 0, membersComms: {} };
    return { ...held, ...rule, totalComms, membersComms: shareOut(totalComms, held.membersSplitRatio) };
  });
  const totalComms = toMoney(commission.totalComms);
  return { ...item, itemValueForCommsCalc: itemValue, commission: { ...commission, totalComms } };
}

/** In whole cents that add up to the total: the last one who has a share gets what is left. */
function shareOut(total: number, ratios: WorkTypeCommission["membersSplitRatio"] = {}) {
  const entries = Object.entries(ratios);
  const weight = sumOf(entries, ([, ratio]) => ratio);
  const last = entries.findLastIndex(([, ratio]) => ratio);
  let left = total;
  const shares = entries.map(([id, ratio], place) => {
    const asked = weight ? toMoney((total / weight) * (ratio ?? 0)) : 0;
    // Rounded up, the shares of many could come to more than there is.
    const share = place === last || Math.abs(asked) > Math.abs(left) ? left : asked;
    left = toMoney(left - share);
    return [id, share];
  });
  return Object.fromEntries(shares);
}

export function computeWorkTypeCommissionV1({
  commissionPattern,
  itemValue,
  quantity,
  workType,
  ...subject
}: RuleSubject & {
  commissionPattern: CommissionPattern;
  itemValue: number;
  /** Below 0 for goods that are taken back. */
  quantity: number;
  workType: WorkType;
}) {
  const rule = listRules(commissionPattern, workType).findLast((rule) =>
    matchCommissionRuleV1({ rule, ...subject }),
  );
  return {
    commsType: rule?.commsType,
    commsValue: rule && toMoney(rule.commsValue),
    totalComms: toMoney(applyRule(rule, itemValue, quantity)),
  };
}

export function applyCommissionPatternV2<Item extends PaymentItem>(use: PatternUse<Item>): Item {
  const { item, commissionPattern } = use;
  const itemValue = item.commission?.sales || item.commission?.services ? findItemValue(use) : 0;
  const subject = toRuleSubject(item);
  const commission = mapWorkTypes(item.commission, (held, workType) => {
    const rules = listRules(commissionPattern, workType);
    const chosen = listChosenMembers(held);
    const membersComms = { ...held.membersComms };
    for (const memberId of chosen) {
      if (held.commsOverwriteMembers?.[memberId]) {
        membersComms[memberId] ??= 0;
        continue;
      }
      const rule = rules.findLast((rule) => matchCommissionRuleV2({ rule, memberId, ...subject }));
      membersComms[memberId] = applyRule(rule, itemValue, countUnits(item));
    }
    return splitByAmounts({ ...held, membersComms }, chosen);
  });
  return { ...item, itemValueForCommsCalc: itemValue, commission };
}

/** Sets the total to the sum of the members' amounts, and the ratios of these members to thousandths of it. */
export function splitByAmounts(held: WorkTypeCommission, memberIds: readonly string[]): WorkTypeCommission {
  const amounts = held.membersComms ?? {};
  const totalComms = sumOf(Object.values(amounts), (amount) => amount);
  const membersSplitRatio = { ...held.membersSplitRatio };
  for (const id of memberIds) {
    const share = totalComms ? (amounts[id] ?? 0) / totalComms : 1 / memberIds.length;
    membersSplitRatio[id] = Math.round(share * 1000);
  }
  return { ...held, totalComms, membersSplitRatio };
}

/** Changes the work types that the commission has, and adds them up. */
export function mapWorkTypes(
  commission: ItemCommission | undefined,
  change: (held: WorkTypeCommission, workType: WorkType) => WorkTypeCommission,
): ItemCommission {
  const changed = { ...commission };
  for (const workType of WORK_TYPES) {
    const held = changed[workType];
    if (held) changed[workType] = change(held, workType);
  }
  return { ...changed, totalComms: sumOf(WORK_TYPES, (workType) => changed[workType]?.totalComms) };
}

/** A ratio of 0 counts; null marks a member who was taken out. */
export const listChosenMembers = (held: WorkTypeCommission | undefined): string[] =>
  Object.entries(held?.membersSplitRatio ?? {}).flatMap(([id, ratio]) =>
    typeof ratio === "number" ? id : [],
  );

const findItemValue = ({ item, ...bill }: PatternUse<PaymentItem>): number =>
  item.isOverwrittingItemValueForCommsCalc
    ? item.itemValueForCommsCalc || 0
    : getItemValueForCommission({ ...item, ...bill });

/** Below 0 for goods that are taken back: what was earned by their sale goes back, too. */
function countUnits(item: PaymentItem): number {
  const units = roundedIntegerOr0(item.quantity);
  return isTakenBack(item) ? 0 - units : units;
}

const listRules = ({ conditions = [], version }: CommissionPattern, workType: WorkType) =>
  conditions
    .filter((rule) => rule.workType === workType)
    .map((rule) => completeCommissionRule(rule, version));

function applyRule(rule: CompleteCommissionRule | undefined, itemValue: number, quantity: number): number {
  if (!rule) return 0;
  return rule.commsType === VALUE_TYPE.Amount
    ? rule.commsValue * quantity
    : (rule.commsValue / 100) * itemValue;
}
