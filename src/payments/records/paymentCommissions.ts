// Changing who earns what on a recorded payment. The rules themselves are the checkout's.
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { WorkType } from "../../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { applyItemCommission } from "../../checkout/records/commission/applyItemCommission.ts";
import { getTotalBillValue } from "../../checkout/records/commission/getItemValueForCommission.ts";
import { changePatternVersion } from "../../checkout/records/commission/splitCommission.ts";

/** Starts again from the stored items. Their points are those of `edited`, which may have another programme. */
export function recalculateCommissions(
  { items = [], billWideDiscounts, commissionPatternVersion }: Payment,
  edited: readonly PaymentItem[],
  pattern: CommissionPattern,
): PaymentItem[] {
  const totalBillValue = getTotalBillValue(items, pattern);
  return items.map((stored, index) => {
    const item = changePatternVersion(stored, commissionPatternVersion, pattern.version);
    return {
      ...applyItemCommission(item, pattern, billWideDiscounts, totalBillValue),
      rewardPtsCollectedPerItem: edited[index]?.rewardPtsCollectedPerItem,
    };
  });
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
