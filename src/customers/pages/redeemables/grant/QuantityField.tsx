import { useTranslation } from "react-i18next";
import { useField } from "../../../../design-system/forms/useField.ts";
import { StepperNumberField } from "../../../../design-system/numbers/StepperNumberField.tsx";

export interface QuantityFieldProps {
  /** The place of its line. */
  index: number;
  /** The line may have been granted as it stands, which the next save finds out. */
  isUnsettled: boolean;
}

export function QuantityField({ index, isUnsettled }: QuantityFieldProps) {
  const { t } = useTranslation();
  const field = useField(`items.${index}.quantity`, "Quantity");
  return (
    <StepperNumberField
      {...field}
      isDisabled={field.isDisabled || isUnsettled}
      label={t("Quantity")}
      placeholder="0"
      minValue={0}
      isRequired
      fullWidth
    />
  );
}
