/*
 * Lists the facts of one held credit or voucher as pairs of label and value. The dates are common
 * to both kinds, and a voucher adds its reference, uses, status and description around them.
 */
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { ColumnLayout } from "../../../../design-system/display/layouts/ColumnLayout.tsx";
import { LabelledValue } from "../../../../design-system/display/values/LabelledValue.tsx";
import {
  formatUses,
  isCredit,
  isMiscCredit,
  type Redeemable,
} from "../../../records/redeemables/redeemableFacts.ts";

export interface PreviewFactsProps {
  held: Redeemable;
}

const CATALOGUE_STATUS = { active: "Active", inactive: "Inactive" } as const;

export function PreviewFacts({ held }: PreviewFactsProps) {
  const { t } = useTranslation();
  const { formatTime } = useTimeZone();
  // Loose items have no single date of their own, so a text stands in for it, or a dash where none
  // is given.
  const toDay = (timestamp: number | undefined, ofMisc = "-") =>
    isMiscCredit(held) ? ofMisc : formatTime({ timestamp, format: DATE_FORMAT.LEGACY_DATE });
  // The two dates of validity are left out altogether when there is no expiry.
  const dates = {
    [t("IssuedDate")]: toDay(held.purchasedAt, t("MiscCustomerCreditPurchasedDate")),
    ...(held.hasExpiryDate && {
      [t("ValidFrom")]: toDay(held.validFrom),
      [t("ExpiryDate")]: toDay(held.expiredAt, t("MiscCustomerCreditExpiryDate")),
    }),
  };
  const facts = isCredit(held)
    ? dates
    : {
        [t("Reference")]: held.voucher?.reference,
        ...dates,
        [t("Count")]: formatUses(held),
        [t("Status")]: held.voucher?.status && t(CATALOGUE_STATUS[held.voucher.status]),
        [t("Description")]: held.voucher?.description,
      };
  // The notes come last for both kinds, and an empty value is drawn as a dash. The labels are the
  // object's keys, so two facts with the same translated label would become one row.
  return (
    <ColumnLayout columns={2} minColumnWidth={120} $variant="text-grid">
      {Object.entries({ ...facts, [t("Notes")]: held.note }).map(([label, value]) => (
        <LabelledValue key={label} label={label}>
          {value || "-"}
        </LabelledValue>
      ))}
    </ColumnLayout>
  );
}
