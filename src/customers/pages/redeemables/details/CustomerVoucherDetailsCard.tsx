/*
 * Fills the shared redeemable card for a customer's voucher with editable fields for purchase
 * date, validity, and the current and original counts. The fields find their values in the
 * surrounding form by name, while the voucher passed in goes on to the card.
 */
import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { FormNumberField } from "../../../../design-system/forms/FormNumberField.tsx";
import { HeldDateField } from "./HeldDateField.tsx";
import { RedeemableCard } from "./RedeemableCard.tsx";
import { FIELD_NAMES } from "./redeemableSchemas.ts";
import { ValidityFields } from "./ValidityFields.tsx";

export interface CustomerVoucherDetailsCardProps {
  customerVoucher: CustomerVoucher;
  moreActions: ReactNode;
}

/**
 * Both count fields share these limits, which agree with the voucher schema: whole numbers from 0
 * up, so a current count of 0 is still valid input.
 */
const COUNT = {
  fallback: 0,
  placeholder: "0",
  minValue: 0,
  formatOptions: { maximumFractionDigits: 0 },
} as const;

export function CustomerVoucherDetailsCard({
  customerVoucher,
  moreActions,
}: CustomerVoucherDetailsCardProps) {
  const { t } = useTranslation();
  return (
    <RedeemableCard held={customerVoucher} title={t("VoucherDetails")} moreActions={moreActions}>
      <HeldDateField name="purchasedAt" />
      <ValidityFields />
      <FormNumberField name="count" i18nLabel={FIELD_NAMES.count} {...COUNT} />
      <FormNumberField name="ori_count" i18nLabel={FIELD_NAMES.ori_count} {...COUNT} />
    </RedeemableCard>
  );
}
