import type { ReactNode } from "react";
import { useTranslation } from "react-i18next";
import type { CustomerVoucher } from "../../../../../contracts/records/Redeemables.ts";
import { useField } from "../../../../design-system/forms/useField.ts";
import { NumberField } from "../../../../design-system/numbers/NumberField.tsx";
import { HeldDateField } from "./HeldDateField.tsx";
import { RedeemableCard } from "./RedeemableCard.tsx";
import { FIELD_NAMES } from "./redeemableSchemas.ts";
import { ValidityFields } from "./ValidityFields.tsx";

export interface CustomerVoucherDetailsCardProps {
  customerVoucher: CustomerVoucher;
  moreActions: ReactNode;
}

export function CustomerVoucherDetailsCard({
  customerVoucher,
  moreActions,
}: CustomerVoucherDetailsCardProps) {
  const { t } = useTranslation();
  return (
    <RedeemableCard held={customerVoucher} title={t("VoucherDetails")} moreActions={moreActions}>
      <HeldDateField name="purchasedAt" />
      <ValidityFields />
      <CountField name="count" />
      <CountField name="ori_count" />
    </RedeemableCard>
  );
}

function CountField({ name }: { name: "count" | "ori_count" }) {
  const { t } = useTranslation();
  const field = useField<CustomerVoucher, typeof name>(name, FIELD_NAMES[name]);
  return (
    <NumberField
      {...field}
      value={field.value ?? 0}
      label={t(FIELD_NAMES[name])}
      placeholder="0"
      minValue={0}
      formatOptions={{ maximumFractionDigits: 0 }}
      fullWidth
    />
  );
}
