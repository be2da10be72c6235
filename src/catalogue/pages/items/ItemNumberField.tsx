/*
 * Binds a number field to one field of the surrounding form and dresses it by unit: the symbol of
 * the business's currency in front for money, a percent sign behind for percent.
 */
import { useTranslation } from "react-i18next";
import { getCurrencySymbol } from "../../../core/money/currencies.ts";
import { useField } from "../../../design-system/forms/useField.ts";
import { NumberField } from "../../../design-system/numbers/NumberField.tsx";
import type { NumberFieldProps } from "../../../design-system/numbers/NumberFieldProps.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";

export type ItemNumberFieldProps = NumberFieldProps & {
  /** Of the field in the form around it. */
  name: string;
  i18nLabel: string;
  unit?: "money" | "percent";
  /** Shown while the record has no value. */
  fallback?: number;
};

const TWO_DIGITS = { maximumFractionDigits: 2 };

/**
 * The order of the spreads matters: looks may replace the label and the format, field wins over
 * looks, and value and onChange come last. A fallback is for display alone, so a null with a
 * fallback of 0 shows 0 while the form keeps its null.
 */
export function ItemNumberField({
  name,
  i18nLabel,
  unit,
  fallback,
  onChange,
  ...looks
}: ItemNumberFieldProps) {
  const { t } = useTranslation();
  const symbol = getCurrencySymbol(useBusinessCurrency());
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
        // The form is told first; the caller's own handler would be lost if it stayed in looks.
        field.onChange(value);
        onChange?.(value);
      }}
    />
  );
}
