import { useTranslation } from "react-i18next";
import { DEFAULT_CURRENCY, getCurrencySymbol } from "../../core/money/currencies.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { NumberField } from "../numbers/NumberField.tsx";
import type { NumberFieldProps } from "../numbers/NumberFieldProps.ts";
import { useField } from "./useField.ts";

export type FormNumberFieldProps = NumberFieldProps & {
  /** Of the field in the form around it. */
  name: string;
  i18nLabel: string;
  unit?: "money" | "percent";
  /** Shown while the record has no value. */
  fallback?: number;
};

const TWO_DIGITS = { maximumFractionDigits: 2 };

export function FormNumberField({
  name,
  i18nLabel,
  unit,
  fallback,
  onChange,
  ...looks
}: FormNumberFieldProps) {
  const { t } = useTranslation();
  const symbol = getCurrencySymbol(useAppContext().business?.currency ?? DEFAULT_CURRENCY);
  const field = useField<Record<string, number | null | undefined>>(name, i18nLabel);
  return (
    <NumberField
      fullWidth
      label={t(i18nLabel)}
      formatOptions={unit === "money" ? TWO_DIGITS : undefined}
      shadowTextFront={unit === "money" ? symbol : undefined}
      shadowTextBack={unit === "percent" ? "%" : undefined}
      {...looks}
      {...field}
      value={field.value ?? fallback ?? null}
      onChange={(value) => {
        field.onChange(value);
        onChange?.(value);
      }}
    />
  );
}
