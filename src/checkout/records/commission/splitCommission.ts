// What a person does by hand to the split of a line's commission, and what another pattern does to it.
import type { CartItem } from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import {
  COMMISSION_SPLIT_TYPE,
  type ItemCommission,
  WORK_TYPES,
  type WorkType,
  type WorkTypeCommission,
} from "../../../../contracts/records/ItemCommission.ts";
import type { BillWideDiscount, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { toMoney } from "../cart/money.ts";
import {
  applyItemCommission,
  listChosenMembers,
  mapWorkTypes,
  splitByAmounts,
} from "./applyItemCommission.ts";
import type { MemberLookup } from "./constructFinalMemberIds.ts";

export const EMPTY_WORK_TYPE_COMMISSION: WorkTypeCommission = {
  totalComms: 0,
  membersSplitRatio: {},
  commsOverwriteMembers: {},
  membersComms: {},
};

export const EMPTY_ITEM_COMMISSION: ItemCommission = {
  totalComms: 0,
  sales: EMPTY_WORK_TYPE_COMMISSION,
  services: EMPTY_WORK_TYPE_COMMISSION,
};

type SplitChange = (held: WorkTypeCommission) => WorkTypeCommission;

interface ShareEdit<Item> {
  item: Item;
  workType: WorkType;
  memberId: string;
  /** Without it, the member is taken in or out. */
  typed?: number;
  commissionPattern: CommissionPattern | null | undefined;
  billWideDiscounts?: readonly BillWideDiscount[];
  totalBillValue?: number;
}

/** A press on a member, or a share typed for her: an amount of her own, or her weight among those who share. */
export function editMemberShare<Item extends PaymentItem & Pick<CartItem, "commissionSplitType">>(
  edit: ShareEdit<Item>,
): Item {
  const { item, workType, memberId, typed, commissionPattern, billWideDiscounts, totalBillValue } = edit;
  const change = isSplitExactly(item, commissionPattern)
    ? changeAmount(memberId, typed)
    : changeWeight(memberId, typed);
  const whole = item.commission ?? EMPTY_ITEM_COMMISSION;
  const changed = change(whole[workType] ?? EMPTY_WORK_TYPE_COMMISSION);
  const commission = mapWorkTypes({ ...whole, [workType]: changed }, (held) => held);
  return applyItemCommission({ ...item, commission }, commissionPattern, billWideDiscounts, totalBillValue);
}

type Versioned = { version?: number } | null | undefined;

/** Version 2 of a pattern gives each member an amount; any other shares a total. */
const isSplitExactly = (
  { commissionSplitType }: Pick<CartItem, "commissionSplitType">,
  pattern: Versioned,
): boolean => (pattern ? pattern.version === 2 : commissionSplitType === COMMISSION_SPLIT_TYPE.EXACT);

const changeWeight =
  (memberId: string, typed?: number): SplitChange =>
  ({ membersSplitRatio: weights, ...held }) => ({
    ...held,
    membersSplitRatio: { ...weights, [memberId]: typed ?? (weights?.[memberId] ? null : 1) },
  });

const changeAmount =
  (memberId: string, typed?: number): SplitChange =>
  (held) => {
    const isLeaving = typed === undefined && listChosenMembers(held).includes(memberId);
    const membersSplitRatio = { ...held.membersSplitRatio, [memberId]: isLeaving ? null : 0 };
    const changed = {
      ...held,
      membersSplitRatio,
      membersComms: { ...held.membersComms, [memberId]: isLeaving ? null : toMoney(typed) },
      commsOverwriteMembers: { ...held.commsOverwriteMembers, [memberId]: typed !== undefined },
    };
    return splitByAmounts(changed, listChosenMembers(changed));
  };

/** A line of the till without the shares of members who have been deleted. The others share as if those had never been ticked. */
export function dropFormerEarners(item: CartItem, pattern: Versioned, getMemberById: MemberLookup): CartItem {
  const divide = isSplitExactly(item, pattern)
    ? (held: WorkTypeCommission) => splitByAmounts(held, listChosenMembers(held))
    : shareByRatios;
  const dropFormer: SplitChange = (held) => {
    const former = listChosenMembers(held).filter((id) => !getMemberById(id));
    if (former.length === 0) return held;
    const keep = <Value>(values: Record<string, Value> = {}) =>
      Object.fromEntries(Object.entries(values).filter(([id]) => !former.includes(id)));
    return divide({
      ...held,
      membersSplitRatio: keep(held.membersSplitRatio),
      membersComms: keep(held.membersComms),
      commsOverwriteMembers: keep(held.commsOverwriteMembers),
    });
  };
  return { ...item, commission: mapWorkTypes(item.commission, dropFormer) };
}

/** A line of the till under another pattern, or under none. The cart's evaluation works out the amounts. */
export function changePattern(item: CartItem, before: Versioned, after: Versioned): CartItem {
  if (!after) return dropPatternAmounts(item);
  if (after.version === 2) return { ...item, commissionSplitType: COMMISSION_SPLIT_TYPE.EXACT };
  const changed = isSplitExactly(item, before) ? changePatternVersion(item, 2, after.version) : item;
  const isEven = WORK_TYPES.every((workType) => isSharedEvenly(changed.commission?.[workType]));
  return { ...changed, commissionSplitType: COMMISSION_SPLIT_TYPE[isEven ? "EQUAL" : "RATIO"] };
}

/** The split under another version: 2 keeps thousandths, 1 weights. */
export const changePatternVersion = <Item extends PaymentItem>(
  item: Item,
  before: number | undefined,
  after: number | undefined,
): Item =>
  before === 2 && after !== 2 ? { ...item, commission: mapWorkTypes(item.commission, toWeights) } : item;

/** 1 each where the shares are equal, else percent. */
const toWeights: SplitChange = (held) => {
  const shares = listChosenMembers(held).map((id) => held.membersSplitRatio?.[id] ?? 0);
  const isEven = Math.max(...shares) - Math.min(...shares) <= 1;
  const toWeight = (share: number | null) => share && (isEven ? 1 : Math.round(share / 10));
  const weights = Object.entries(held.membersSplitRatio ?? {}).map(([id, share]) => [id, toWeight(share)]);
  return { ...held, membersSplitRatio: Object.fromEntries(weights) };
};

/** Ticks can only show shares that are equal. */
export const isSharedEvenly = ({ membersSplitRatio = {} }: WorkTypeCommission = {}): boolean =>
  Object.values(membersSplitRatio).every((weight) => !weight || weight === 1);

/** Whoever has a share gets as much as the others. */
export const shareEvenly: SplitChange = (held) => ({
  ...held,
  membersSplitRatio: Object.fromEntries(
    Object.entries(held.membersSplitRatio ?? {}).map(([id, weight]) => [id, weight && 1]),
  ),
});

/** Without a pattern nothing is left but the amounts that were typed by hand. */
const dropPatternAmounts = (item: CartItem): CartItem =>
  item.commsOverwrite ? item : { ...item, commission: mapWorkTypes(item.commission, keepTypedAmounts) };

const keepTypedAmounts: SplitChange = (held) => {
  if (held.commsOverwrite) return held;
  const amounts = Object.entries(held.membersComms ?? {}).map(([id, amount]) => [
    id,
    held.commsOverwriteMembers?.[id] ? amount : amount && 0,
  ]);
  const kept = { ...held, totalComms: 0, membersComms: Object.fromEntries(amounts) };
  return amounts.some(([, amount]) => amount) ? splitByAmounts(kept, listChosenMembers(kept)) : kept;
};

/** Shares the total out by the ratios. An amount that was typed by hand stays as it is. */
export const shareByRatios: SplitChange = (held) => {
  const ratios = Object.entries(held.membersSplitRatio ?? {});
  if (ratios.length === 0) return { ...held, membersComms: {} };
  const weight = ratios.reduce((sum, [, ratio]) => sum + (ratio ?? 0), 0) || 1;
  const membersComms = { ...held.membersComms };
  for (const [id, ratio] of ratios) {
    const isTyped = ratio !== null && held.commsOverwriteMembers?.[id];
    if (!isTyped) membersComms[id] = ((held.totalComms ?? 0) / weight) * (ratio ?? 0);
  }
  return { ...held, membersComms };
};
