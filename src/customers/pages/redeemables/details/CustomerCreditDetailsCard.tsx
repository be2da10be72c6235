/*
 * Fills the shared redeemable card for a customer's credit with when it was bought and how long it
 * is valid. The rows depend on isMiscCredit: such a credit gets translated texts and dashes and no
 * field for its dates, while any other gets its purchase date as plain text, followed by the
 * validity fields of the surrounding form.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerCredit } from "../../../../../contracts/records/Redeemables.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import { isMiscCredit } from "../../../records/redeemables/redeemableFacts.ts";
import { RedeemableCard } from "./RedeemableCard.tsx";
import { ValidityFields } from "./ValidityFields.tsx";

export interface CustomerCreditDetailsCardProps {
  customerCredit: CustomerCredit;
  moreActions: ReactNode;
}

/**
 * Has to render inside that form, because ValidityFields reads the form context. The purchase date
 * comes from the prop instead, so it follows the record and not the form.
 */
export function CustomerCreditDetailsCard({ customerCredit, moreActions }: CustomerCreditDetailsCardProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  return (
    <RedeemableCard
      held={customerCredit}
      title={t("CreditDetails")}
      description={t("CreditDetailsDesc")}
      moreActions={moreActions}
    >
      {isMiscCredit(customerCredit) ? (
        <>
          <LabelledValue label={t("PurchasedDate")}>{t("MiscCustomerCreditPurchasedDate")}</LabelledValue>
          <LabelledValue label={t("HasExpiryDate")}>-</LabelledValue>
          <LabelledValue label={t("ValidFrom")}>-</LabelledValue>
          <LabelledValue label={t("ExpiryDate")}>{t("MiscCustomerCreditExpiryDate")}</LabelledValue>
        </>
      ) : (
        <>
          <LabelledValue label={t("PurchasedDate")}>
            {formatTime({ timestamp: customerCredit.purchasedAt, format: DATE_FORMAT.LEGACY_DATE })}
          </LabelledValue>
          <ValidityFields fillsDates />
        </>
      )}
    </RedeemableCard>
  );
}
