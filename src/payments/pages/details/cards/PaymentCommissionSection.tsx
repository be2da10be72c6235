/*
 * Lets the user choose members and a commission pattern for a payment and shows what each member
 * is paid. Pattern, version, items and members are form fields: recalculate writes the first three
 * together, and Payouts sums the commissions from the form's items, so a new result is visible
 * before it is saved. MembersField changes the members through useFormMembers. Legacy payments
 * keep the fields disabled and offer a button for the breakdown dialog instead of the payouts.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { WorkType } from "../../../../../contracts/records/ItemCommission.ts";
import { WORK_TYPES } from "../../../../../contracts/records/ItemCommission.ts";
import type { Payment, PaymentItem } from "../../../../../contracts/records/Payment.ts";
import { listActiveOptions } from "../../../../catalogue/records/rules.ts";
import { useCommissionPatterns } from "../../../../catalogue/records/useCommissionPatterns.ts";
import { buildCommissionPatternDetailsLink } from "../../../../core/addresses/catalogueLinks.ts";
import { sumOf } from "../../../../core/values/numbers.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { EmptyState } from "../../../../design-system/display/EmptyState.tsx";
import { HorizontalDivider } from "../../../../design-system/layout/HorizontalDivider.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ArrowLink } from "../../../../design-system/links/ArrowLink.tsx";
import { Select } from "../../../../design-system/selects/Select.tsx";
import { TagSelect } from "../../../../design-system/selects/TagSelect.tsx";
import { Tabs } from "../../../../design-system/tabs/Tabs.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { MemberCard } from "../../../../shell/share/MemberCard.tsx";
import { MemberCardSmall } from "../../../../shell/share/MemberCardSmall.tsx";
import { useMembers } from "../../../../team/records/useMembers.ts";
import { recalculateCommissions, sumPayouts } from "../../../records/paymentCommissions.ts";
import { BreakdownLine } from "../BreakdownLine.tsx";
import { SectionCard } from "../SectionCard.tsx";
import { useFormMembers } from "../useFormMembers.ts";
import { usePaymentDetails } from "../usePaymentDetails.ts";
import { usePaymentField } from "../usePaymentEditForm.ts";

export function PaymentCommissionSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { store, isEditing, isLegacyPayment } = usePaymentDetails();
  const { commissionPatternOptions, getCommissionPatternById } = useCommissionPatterns();
  const { value: patternId, onChange: setPatternId } = usePaymentField("commissionPatternId");
  const { onChange: setPatternVersion } = usePaymentField("commissionPatternVersion");
  // The default covers a form without items, so recalculation and payouts can rely on an array.
  const { value: items = [], onChange: setItems } = usePaymentField("items");
  const { value: memberIds } = usePaymentField("memberIds");
  // Legacy payments stay read-only here even while the rest of the page is being edited.
  const isEnabled = isEditing && !isLegacyPayment;

  // Runs when a pattern is chosen and again from the button, which applies the current pattern to
  // the form's present items and members.
  function recalculate(id: string | undefined) {
    const pattern = getCommissionPatternById(id);
    // An unknown or cleared id leaves the form untouched. Otherwise the items could carry
    // commissions that don't belong to the pattern named beside them.
    if (!pattern) return;
    // Id, version and items must change together, since the items' commissions result from exactly
    // this version of the pattern. The calculation gets the payment as well as the form's items
    // and members.
    setPatternId(pattern.patternId);
    setPatternVersion(pattern.version);
    setItems(recalculateCommissions(payment, { items, memberIds }, pattern));
  }

  return (
    <SectionCard title={t("Commission")} iconName="commission">
      <MembersField isEnabled={isEnabled} />
      <Select
        label={t("CommissionPattern")}
        placeholder={t("ChooseCommissionPatterns")}
        description={
          getCommissionPatternById(patternId) && (
            <ArrowLink size="small" href={buildCommissionPatternDetailsLink(patternId)}>
              {t("ViewCommissionPattern")}
            </ArrowLink>
          )
        }
        items={listActiveOptions(commissionPatternOptions, payment.commissionPatternId)}
        selectedKey={patternId ?? null}
        onSelectionChange={recalculate}
        isDisabled={!isEnabled}
        searchable
        fullWidth
      />
      {isEnabled && (
        <Button
          iconName="reload"
          isDisabled={!getCommissionPatternById(patternId)}
          onPress={() => recalculate(patternId)}
        >
          {t("RecalculateCommissions")}
        </Button>
      )}
      {isLegacyPayment ? (
        <Button onPress={() => store.getState().setCurrentOpenDialogId("commsBreakdown")}>
          {t("Breakdown")}
        </Button>
      ) : (
        <Payouts items={items} members={payment.members} />
      )}
    </SectionCard>
  );
}

function MembersField({ isEnabled }: { isEnabled: boolean }) {
  const { t } = useTranslation();
  const { memberOptions, getMemberById } = useMembers();
  const { memberIds, members, chooseMembers } = useFormMembers();
  // Chosen ids that the team list no longer knows get options of their own, so they stay visible
  // and aren't dropped from the selection. With ids "a" and "b" where only "a" is found, "b" is
  // added under the name from the form's members, or under its id if there is none.
  const former = memberIds
    .filter((id) => !getMemberById(id))
    .map((id) => ({ value: id, label: members.find(({ userId }) => userId === id)?.name || id }));
  return (
    <TagSelect
      label={t("Member")}
      placeholder={t("ChooseMembers")}
      selectionMode="multiple"
      options={[...memberOptions, ...former]}
      selectedItems={memberIds}
      onChange={(chosen) => chooseMembers(chosen.map(({ value }) => value))}
      disabled={!isEnabled}
      hasDescription
      fullWidth
    />
  );
}

/**
 * Apart from "all", the ids must be work types, because the chosen id is passed to sumPayouts as
 * one.
 */
const WORK_TYPE_TABS = [
  { id: "all", i18nLabel: "All" },
  { id: "sales", i18nLabel: "Sales" },
  { id: "services", i18nLabel: "Services" },
] as const;

/**
 * Sums the payouts per member and lists them with a total. Choosing a tab changes only what is
 * shown; the items stay as they are.
 */
function Payouts({ items, members }: Pick<Payment, "members"> & { items: PaymentItem[] }) {
  const { t } = useTranslation();
  const { getMemberById } = useMembers();
  const [shown, setShown] = useState<WorkType | "all">("all");
  // "all" stands for the full list of work types, any other tab for a list of one. The total is
  // summed from these same pairs and so follows the tab: payouts of 10 and 5 under "sales" give
  // 15, whatever the services add.
  const payouts = [...sumPayouts(items, shown === "all" ? WORK_TYPES : [shown])];
  /** Who has left the team keeps the name that the payment has. */
  const describe = (userId: string) => {
    const member = getMemberById(userId);
    // The payment's members are optional and may lack this id, in which case the name stays
    // undefined. The card for such a person has its link disabled.
    const former = { userFirstName: members?.find((one) => one.userId === userId)?.name };
    return member ? <MemberCardSmall user={member} /> : <MemberCard user={former} disableLink />;
  };
  return (
    <>
      <HorizontalDivider />
      <Stack $direction="horizontal" $size="S_100" $spaceBetween $align style={{ flexWrap: "wrap" }}>
        <Text $preset="h5">{t("CommissionPayouts")}</Text>
        <Tabs
          variant="pill"
          size="small"
          items={WORK_TYPE_TABS}
          selectedItem={shown}
          onItemSelected={setShown}
        />
      </Stack>
      {payouts.map(([userId, amount]) => (
        <BreakdownLine key={userId} title={describe(userId)} amount={amount} />
      ))}
      {payouts.length > 0 ? (
        <BreakdownLine title={t("Total")} amount={sumOf(payouts, ([, amount]) => amount)} preset="h5" />
      ) : (
        <EmptyState variant="small" style={{ height: 80 }}>
          {t("noMemberConfigured")}
        </EmptyState>
      )}
    </>
  );
}
