// What a person does by hand to one work type of a line's commission. The caller applies the pattern afterwards.
import type {
  ItemCommission,
  WorkType,
  WorkTypeCommission,
} from "../../../../contracts/records/ItemCommission.ts";
import { listChosenMembers, mapWorkTypes, splitByAmounts } from "./applyItemCommission.ts";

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

export type SplitChange = (held: WorkTypeCommission) => WorkTypeCommission;

export function changeWorkType(
  commission: ItemCommission | undefined,
  workType: WorkType,
  change: SplitChange,
): ItemCommission {
  const whole = commission ?? EMPTY_ITEM_COMMISSION;
  const changed = change(whole[workType] ?? EMPTY_WORK_TYPE_COMMISSION);
  return mapWorkTypes({ ...whole, [workType]: changed }, (held) => held);
}

export const setMemberRatio =
  (memberId: string, ratio: number | null): SplitChange =>
  (held) => ({
    ...held,
    membersSplitRatio: { ...held.membersSplitRatio, [memberId]: Number.isFinite(ratio) ? ratio : null },
  });

export const toggleEqualMember =
  (memberId: string): SplitChange =>
  (held) =>
    setMemberRatio(memberId, held.membersSplitRatio?.[memberId] ? null : 1)(held);

/** Null takes the member out. */
export const setMemberAmount =
  (memberId: string, amount: number | null, isTyped = true): SplitChange =>
  (held) => {
    const membersComms = { ...held.membersComms, [memberId]: amount === null ? null : amount || 0 };
    const commsOverwriteMembers = { ...held.commsOverwriteMembers, [memberId]: isTyped && amount !== null };
    const changed = setMemberRatio(memberId, amount === null ? null : 0)(held);
    return splitByAmounts({ ...changed, membersComms, commsOverwriteMembers }, listChosenMembers(changed));
  };

export const toggleExactMember =
  (memberId: string): SplitChange =>
  (held) =>
    setMemberAmount(memberId, listChosenMembers(held).includes(memberId) ? null : 0, false)(held);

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
