// Changing who earns what on a recorded payment. The rules themselves are the checkout's.
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { ItemCommission, WorkType } from "../../../contracts/records/ItemCommission.ts";
import type { BillWideDiscount, Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { toMoney } from "../../checkout/records/cart/money.ts";
import { applyItemCommission } from "../../checkout/records/commission/applyItemCommission.ts";
import { getTotalBillValue } from "../../checkout/records/commission/getItemValueForCommission.ts";
import {
  changeWorkType,
  type SplitChange,
  setMemberAmount,
  setMemberRatio,
  toggleEqualMember,
  toggleExactMember,
} from "../../checkout/records/commission/splitCommission.ts";

interface MemberCommissionEdit {
  workType: WorkType;
  /** As the form has it, with a value that may have been overridden. */
  item: PaymentItem;
  commissionPattern: CommissionPattern | null;
  billWideDiscounts: readonly BillWideDiscount[] | undefined;
  totalBillValue: number;
  onChange: (commission: ItemCommission) => void;
}

/** Version 2 of a pattern gives each member an amount; any other shares a total by weights. */
export function createMemberCommissionHandlers(edit: MemberCommissionEdit) {
  const { workType, item, commissionPattern, billWideDiscounts, totalBillValue, onChange } = edit;
  const isExact = commissionPattern?.version === 2;

  function apply(change: SplitChange) {
    const changed = { ...item, commission: changeWorkType(item.commission, workType, change) };
    onChange(applyItemCommission(changed, commissionPattern, billWideDiscounts, totalBillValue).commission);
  }

  return {
    onMemberClick: (memberId: string) => apply((isExact ? toggleExactMember : toggleEqualMember)(memberId)),
    onMemberValueChange: (memberId: string, value: number) =>
      apply(isExact ? setMemberAmount(memberId, toMoney(value)) : setMemberRatio(memberId, value)),
  };
}

/** Starts again from the stored items. Their points are those of `edited`, which may have another programme. */
export function recalculateCommissions(
  { items = [], billWideDiscounts }: Payment,
  edited: readonly PaymentItem[],
  pattern: CommissionPattern,
): PaymentItem[] {
  const totalBillValue = getTotalBillValue(items, pattern);
  return items.map((item, index) => ({
    ...applyItemCommission(item, pattern, billWideDiscounts, totalBillValue),
    rewardPtsCollectedPerItem: edited[index]?.rewardPtsCollectedPerItem,
  }));
}

/** By member, in the order in which they are first met. */
export function sumPayouts(items: readonly PaymentItem[], workTypes: readonly WorkType[]) {
  const amounts = items.flatMap(({ commission }) =>
    workTypes.flatMap((workType) => Object.entries(commission?.[workType]?.membersComms ?? {})),
  );
  const payouts = new Map<string, number>();
  for (const [userId, amount] of amounts) {
    if (typeof amount === "number") payouts.set(userId, (payouts.get(userId) ?? 0) + amount);
  }
  return payouts;
}
