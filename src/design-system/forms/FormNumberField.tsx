import { useTranslation } from "react-i18next";
import { DEFAULT_CURRENCY } from "../../../rules/currencies.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import type { NumberFieldProps } from "../numbers/NumberFieldProps.ts";
import { NumberInput } from "../numbers/NumberInput.tsx";
import { useField } from "./useField.ts";

export type FormNumberFieldProps = Omit<NumberFieldProps, "value" | "onChange" | "onEmptied"> & {
  /** Of the field in the form around it. */
  name: string;
  i18nLabel: string;
  unit?: "money" | "percent";
  /** What the record means without a value, and so what an emptied field holds that is optional. */
  fallback?: number;
  hasSteppers?: boolean;
};

/** An emptied field holds null: no number is not 0, and the schema says whether the record can do without. */
export function FormNumberField({ name, i18nLabel, unit, fallback, ...looks }: FormNumberFieldProps) {
  const { t } = useTranslation();
  const currency = useAppContext().business?.currency ?? DEFAULT_CURRENCY;
  const field = useField<Record<string, number | null | undefined>>(name, i18nLabel);
  return (
    <NumberInput
      size="large"
      fullWidth
      label={t(i18nLabel)}
      currency={unit === "money" ? currency : undefined}
      shadowTextBack={unit === "percent" ? "%" : undefined}
      {...looks}
      {...field}
      value={field.value === undefined ? fallback : field.value}
      onEmptied={() => field.onChange(looks.optional ? (fallback ?? null) : null)}
    />
  );
}
