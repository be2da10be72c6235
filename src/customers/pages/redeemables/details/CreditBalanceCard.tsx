/*
 * Shows a credit's current and original balance, the amount used and its status, all for reading
 * only. The amounts are formatted in the business's currency, and the amount used is worked out
 * here from the other two.
 */
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { formatMoney } from "../../../../core/money/formatMoney.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Card } from "../../../../design-system/cards/Card.tsx";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { SectionHeader } from "../../../../design-system/typography/SectionHeader.tsx";
import { listStatusBadges } from "../../../records/redeemables/redeemableFacts.ts";

export interface CreditBalanceCardProps {
  customerCredit: CustomerCredit;
}

/** The money in a credit package, which only the till changes. */
export function CreditBalanceCard({ customerCredit }: CreditBalanceCardProps) {
  // A missing balance counts as zero, which keeps the subtraction below from giving NaN. With an
  // original 100 and a current 30, the amount used is 70.
  const { creditBalance = 0, originalCreditBalance = 0 } = customerCredit;
  const { t } = useTranslation();
  const currency = useAppContext().business?.currency;
  // Only the first badge is shown, so their order matters, and the list must hold at least one for
  // its label to be read. The time zone goes in because the status is judged by it.
  const [status] = listStatusBadges(customerCredit, useTimeZone().timeZone);
  return (
    <Card header={<SectionHeader description={t("CreditBalanceDesc")}>{t("CreditBalance")}</SectionHeader>}>
      <ColumnLayout columns={4} minColumnWidth={130} $variant="text-grid">
        <LabelledValue label={t("CurrentBalance")}>{formatMoney(creditBalance, currency)}</LabelledValue>
        <LabelledValue label={t("OriginalBalance")}>
          {formatMoney(originalCreditBalance, currency)}
        </LabelledValue>
        <LabelledValue label={t("AmountUsed")}>
          {formatMoney(originalCreditBalance - creditBalance, currency)}
        </LabelledValue>
        <LabelledValue label={t("Status")}>{t(status.i18nLabel)}</LabelledValue>
      </ColumnLayout>
    </Card>
  );
}
