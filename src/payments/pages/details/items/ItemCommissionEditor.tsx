/*
 * Edits the commission of one payment item: the value it is calculated from, and the members'
 * shares for each work type. useFormItem reads the item from the edit form by its index and
 * supplies putItem, through which all changes to the item return to the form. Changes to the
 * commission value are recalculated by applyItemCommission, while a single member's share goes
 * through editMemberShare. putItem also turns editing on and updates the payment's member list, so
 * the three stay in step.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type {
  COMMISSION_SPLIT_TYPE,
  WorkType,
  WorkTypeCommission,
} from "../../../../../contracts/records/ItemCommission.ts";
import type { PaymentItem } from "../../../../../contracts/records/Payment.ts";
import { useCommissionPatterns } from "../../../../catalogue/records/useCommissionPatterns.ts";
import { isTakenBack } from "../../../../checkout/records/cart/lineKinds.ts";
import { applyItemCommission } from "../../../../checkout/records/commission/applyItemCommission.ts";
import { constructFinalMemberIds } from "../../../../checkout/records/commission/constructFinalMemberIds.ts";
import { getTotalBillValue } from "../../../../checkout/records/commission/getItemValueForCommission.ts";
import {
  editMemberShare,
  isSharedEvenly,
  shareEvenly,
} from "../../../../checkout/records/commission/splitCommission.ts";
import { CommissionMemberAssignment } from "../../../../checkout/widgets/CommissionMemberAssignment.tsx";
import { useCommissionMembers } from "../../../../checkout/widgets/useCommissionMembers.ts";
import { useCommissionPermissions } from "../../../../core/permissions/useAccess.ts";
import { ToggleRow } from "../../../../design-system/choices/ToggleRow.tsx";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { LARGEST_AMOUNT } from "../../../../design-system/numbers/numberTexts.ts";
import { SectionCard } from "../SectionCard.tsx";
import { useFormMembers } from "../useFormMembers.ts";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import { usePaymentField } from "../usePaymentEditForm.ts";

/** Who earns what by one item. Any change begins the edit of the payment. */
export function ItemCommissionEditor({ index }: { index: number }) {
  const { t } = useTranslation();
  const currency = usePaymentCurrency();
  const { canViewCommissionValues } = useCommissionPermissions();
  // The rest, bill, also holds what editMemberShare needs about the whole payment; it is unpacked
  // again below for the other uses.
  const { item, isDisabled, putItem, ...bill } = useFormItem(index);
  const { commissionPattern, billWideDiscounts, totalBillValue } = bill;
  const [workType, setWorkType] = useState<WorkType>("sales");
  // Read from the item only on mount; later the user's choice stands, even if the shares happen to
  // become even. The editor must therefore be remounted for another item, which its dialog does
  // with a key. Under a pattern of version 2 the assignment widget gets "exact" and these choices
  // are not used.
  const [splitTypes, setSplitTypes] = useState<Record<WorkType, COMMISSION_SPLIT_TYPE>>({
    sales: findSplitType(item.commission?.sales),
    services: findSplitType(item.commission?.services),
  });
  const members = useCommissionMembers(item, useFormMembers().members);

  // The changes are laid over the item before the calculation, so the commission is worked out
  // from the new value or override and not from the old one.
  const recompute = (changes: PaymentItem) =>
    putItem(
      applyItemCommission({ ...item, ...changes }, commissionPattern, billWideDiscounts, totalBillValue),
    );
  // Serves both a click on a member and a typed amount; typed stays undefined when no amount is
  // given.
  const editShare = (memberId: string, typed?: number) =>
    putItem(editMemberShare({ ...bill, item, workType, memberId, typed }));

  // Choosing "ratio" only switches the way of entry and keeps the shares. Choosing "equal"
  // rewrites them, but only if they are uneven. A switch that leaves the shares alone doesn't call
  // putItem, so it doesn't start an edit by itself.
  function changeSplitType(splitType: COMMISSION_SPLIT_TYPE) {
    setSplitTypes({ ...splitTypes, [workType]: splitType });
    const held = item.commission?.[workType];
    if (held && splitType === "equal" && !isSharedEvenly(held)) {
      // Only the current work type is evened out; the spread keeps the shares of the other one.
      recompute({ commission: { ...item.commission, [workType]: shareEvenly(held) } });
    }
  }

  return (
    <SectionCard title={t("Commissions")} iconName="commission">
      <ToggleRow
        isAtEnd
        $preset="p"
        label={t("OverrideCommissionValue")}
        isSelected={item.isOverwrittingItemValueForCommsCalc ?? false}
        isDisabled={isDisabled}
        onChange={(isOverwrittingItemValueForCommsCalc) => recompute({ isOverwrittingItemValueForCommsCalc })}
      />
      <NumberField
        label={t("CommissionValue")}
        description={t("CommissionValueDescription")}
        value={item.itemValueForCommsCalc ?? 0}
        onChange={(itemValueForCommsCalc) => recompute({ itemValueForCommsCalc })}
        isDisabled={isDisabled || !item.isOverwrittingItemValueForCommsCalc}
        minValue={isTakenBack(item) ? undefined : 0}
        maxValue={LARGEST_AMOUNT}
        inputMode="decimal"
        currency={currency}
        fullWidth
      />
      <CommissionMemberAssignment
        onMemberClick={editShare}
        onMemberValueChange={editShare}
        commissionPattern={commissionPattern}
        currency={currency}
        members={members}
        workType={workType}
        isTakenBack={isTakenBack(item)}
        canViewCommissionValues={canViewCommissionValues}
        commissionData={item.commission?.[workType]}
        commissionSplitType={commissionPattern?.version === 2 ? "exact" : splitTypes[workType]}
        isReadOnly={isDisabled}
        onWorkTypeChange={setWorkType}
        onSplitTypeChange={changeSplitType}
      />
    </SectionCard>
  );
}

/**
 * "equal" needs a commsType other than "ratio" and even shares. An item without commission for
 * this work type falls back to {}, has no commsType and starts as "ratio".
 */
const findSplitType = (held: WorkTypeCommission = {}): COMMISSION_SPLIT_TYPE =>
  held.commsType && held.commsType !== "ratio" && isSharedEvenly(held) ? "equal" : "ratio";

/**
 * Joins the form fields an item's commission depends on: the items, the bill-wide discounts, the
 * pattern and the members. An index without an item yields an empty object, so the editor can
 * still render.
 */
function useFormItem(index: number) {
  const { setIsEditing } = usePaymentDetails();
  const { value: items = [], onChange, isDisabled } = usePaymentField("items");
  const { value: billWideDiscounts } = usePaymentField("billWideDiscounts");
  const { value: patternId } = usePaymentField("commissionPatternId");
  const commissionPattern = useCommissionPatterns().getCommissionPatternById(patternId);
  const { members, chooseMembers } = useFormMembers();
  return {
    item: items[index] ?? {},
    isDisabled,
    commissionPattern,
    billWideDiscounts,
    totalBillValue: getTotalBillValue(items, commissionPattern),
    putItem(item: PaymentItem) {
      // with() returns a copy, so the array held by the form isn't mutated. It throws a RangeError
      // when the index lies outside the list, so putItem needs an item that exists.
      const changed = items.with(index, item);
      setIsEditing(true);
      onChange(changed);
      // Takes the changed items, not those from the last render, so a member added or removed by
      // this very change is counted.
      chooseMembers(constructFinalMemberIds(changed, members));
    },
  };
}
