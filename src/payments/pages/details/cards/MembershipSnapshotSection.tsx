/*
 * Shows balance, credit, reward points, packages and vouchers from the snapshot stored on the
 * payment, not from the customer's present record. Active packages are split in two: credit
 * packages add to the credit figure and its popover, the others are only counted. A payment
 * without a snapshot still renders, with the defaults below.
 */
import { useTranslation } from "react-i18next";
import type { Payment } from "../../../../../contracts/records/Payment.ts";
import { isCreditPackage } from "../../../../../rules/redeemables.ts";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { sumOf } from "../../../../core/values/numbers.ts";
import { LinkButton } from "../../../../design-system/buttons/LinkButton.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { Stack } from "../../../../design-system/layout/Stack.tsx";
import { ResponsivePopover } from "../../../../design-system/popovers/ResponsivePopover.tsx";
import { HelpHotspot } from "../../../../help/widgets/HelpHotspot.tsx";
import { BreakdownLine } from "../BreakdownLine.tsx";
import { SectionCard } from "../SectionCard.tsx";
import { usePaymentCurrency } from "../usePaymentCurrency.ts";

/** What the customer held when the payment was made. */
export function MembershipSnapshotSection({ payment }: { payment: Payment }) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const currency = usePaymentCurrency();
  const { createdAt, customerMembershipSnapshot: snapshot = {} } = payment;
  // Credit and packages default to zero and none because they are calculated with. Points and
  // vouchers have no default, so that an unrecorded value shows "-" while a recorded 0 or empty
  // list shows 0.
  const { balanceToDate, creditToDate = 0, rewardPtsToDate, activePackages = [], activeVouchers } = snapshot;
  const creditPackages = activePackages.filter(isCreditPackage);
  // False without credit packages, in which case the plain "Credit" label takes its place. The
  // count adds one for the default credit that heads the list: two credit packages give "(3)".
  const creditList = creditPackages.length > 0 && (
    <ResponsivePopover
      isMobile={isSmallScreen}
      width={300}
      drawerHeight={0.8}
      placement="bottom start"
      trigger={
        <LinkButton iconName="chevronDown" iconPlacement="right" $removePaddings>
          {`${t("Credit")} (${creditPackages.length + 1})`}
        </LinkButton>
      }
    >
      <Stack $size="S_100">
        <BreakdownLine title={t("DefaultCredit")} amount={creditToDate} />
        {creditPackages.map(({ creditId, packageName, creditBalance }) => (
          <BreakdownLine key={creditId} title={packageName || t("CreditPackage")} amount={creditBalance} />
        ))}
      </Stack>
    </ResponsivePopover>
  );
  // The credit shown is the sum of the popover's lines: default credit 20 with packages of 30 and
  // 50 gives 100. Those packages are left out of the redeemable count, so five active packages of
  // which two are credit packages give 3. Keep both figures on the same creditPackages list, or a
  // package is counted twice or lost.
  return (
    <SectionCard
      title={t("CustomerMembershipSnapshot")}
      iconName="snapshot"
      description={t("AsOf", {
        date: formatTime({ timestamp: createdAt, format: DATE_FORMAT.FRIENDLY_DATE_TIME }),
      })}
      hotspot={<HelpHotspot infoId="payment-details-membership-snapshot" />}
    >
      <ColumnLayout columns={2} $variant="text-grid">
        <LabelledValue label={t("OutstandingBalance")}>{formatMoney(balanceToDate, currency)}</LabelledValue>
        <LabelledValue label={creditList || t("Credit")}>
          {formatMoney(creditToDate + sumOf(creditPackages, ({ creditBalance }) => creditBalance), currency)}
        </LabelledValue>
        <LabelledValue label={t("RewardPts")}>{rewardPtsToDate ?? "-"}</LabelledValue>
        <LabelledValue label={t("RedeemablePackageItems")}>
          {activePackages.length - creditPackages.length}
        </LabelledValue>
        <LabelledValue label={t("RedeemableVoucher")}>{activeVouchers?.length ?? "-"}</LabelledValue>
      </ColumnLayout>
    </SectionCard>
  );
}
