import { useTranslation } from "react-i18next";
import { useField } from "../../../../design-system/forms/useField.ts";
import { StepperNumberField } from "../../../../design-system/numbers/StepperNumberField.tsx";

export interface QuantityFieldProps {
  /** The place of its line. */
  index: number;
}

export function QuantityField({ index }: QuantityFieldProps) {
  const { t } = useTranslation();
  const field = useField(`items.${index}.quantity`, "Quantity");
  return (
    <StepperNumberField {...field} label={t("Quantity")} placeholder="0" minValue={0} isRequired fullWidth />
  );
}
