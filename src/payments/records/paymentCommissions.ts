// Changing who earns what on a recorded payment. The rules themselves are the checkout's.
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import {
  WORK_TYPES,
  type WorkType,
  type WorkTypeCommission,
} from "../../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import {
  applyItemCommission,
  listChosenMembers,
  mapWorkTypes,
} from "../../checkout/records/commission/applyItemCommission.ts";
import { getTotalBillValue } from "../../checkout/records/commission/getItemValueForCommission.ts";
import { changePatternVersion } from "../../checkout/records/commission/splitCommission.ts";

/** Starts again from the stored items. Their points are those of `edited`, which may have another programme. */
export function recalculateCommissions(
  payment: Payment,
  edited: Pick<Payment, "items" | "memberIds">,
  pattern: CommissionPattern,
): PaymentItem[] {
  const { billWideDiscounts, commissionPatternVersion } = payment;
  const items = passOnShares(payment, edited.memberIds);
  const totalBillValue = getTotalBillValue(items, pattern);
  return items.map((stored, index) => {
    const item = changePatternVersion(stored, commissionPatternVersion, pattern.version);
    return {
      ...applyItemCommission(item, pattern, billWideDiscounts, totalBillValue),
      rewardPtsCollectedPerItem: edited.items?.[index]?.rewardPtsCollectedPerItem,
    };
  });
}

/**
 * Who has taken another member's place earns what she would have, also by hand. That is who has newly come, else who
 * earns nothing yet. With several, nobody knows whose it is.
 */
function passOnShares(
  { items = [], memberIds: before = [] }: Payment,
  after: readonly string[] = [],
): PaymentItem[] {
  const [former, ...otherFormer] = before.filter((id) => !after.includes(id));
  const newcomers = after.filter((id) => !before.includes(id));
  const payouts = sumPayouts(items, WORK_TYPES);
  const [successor, ...otherSuccessors] =
    newcomers.length > 0 ? newcomers : after.filter((id) => !payouts.get(id));
  if (!former || !successor || otherFormer.length + otherSuccessors.length > 0) return items;

  const rename = <Value>(values: Record<string, Value> = {}) =>
    Object.fromEntries(
      Object.entries(values)
        .filter(([id]) => id !== successor)
        .map(([id, value]) => [id === former ? successor : id, value]),
    );
  const passOn = (held: WorkTypeCommission): WorkTypeCommission =>
    listChosenMembers(held).includes(former)
      ? {
          ...held,
          membersSplitRatio: rename(held.membersSplitRatio),
          membersComms: rename(held.membersComms),
          commsOverwriteMembers: rename(held.commsOverwriteMembers),
        }
      : held;
  return items.map((item) => ({ ...item, commission: mapWorkTypes(item.commission, passOn) }));
}

/** By member, in the order in which they are first met. Who was taken out is left out. */
export function sumPayouts(items: readonly PaymentItem[], workTypes: readonly WorkType[]) {
  const amounts = items.flatMap(({ commission }) =>
    workTypes.flatMap((workType) => {
      const { membersComms = {}, membersSplitRatio } = commission?.[workType] ?? {};
      return Object.entries(membersComms).filter(([id]) => membersSplitRatio?.[id] !== null);
    }),
  );
  const payouts = new Map<string, number>();
  for (const [userId, amount] of amounts) {
    if (typeof amount === "number") payouts.set(userId, (payouts.get(userId) ?? 0) + amount);
  }
  return payouts;
}
