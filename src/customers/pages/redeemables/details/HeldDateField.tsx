/*
 * Binds a timestamp picker to one of a redeemable's three date fields in the surrounding form. A
 * cleared picker leaves a number behind, so the form's schema meets 0 rather than null and can
 * refuse it as an invalid date.
 */
import { useTranslation } from "react-i18next";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import {
  TimestampDatePicker,
  type TimestampDatePickerProps,
} from "../../../../design-system/dates/TimestampDatePicker.tsx";
import { useField } from "../../../../design-system/forms/useField.ts";
import type { Redeemable } from "../../../records/redeemables/redeemableFacts.ts";
import { FIELD_NAMES } from "./redeemableSchemas.ts";

export interface HeldDateFieldProps extends Pick<TimestampDatePickerProps, "isRequired" | "minYear"> {
  name: "purchasedAt" | "validFrom" | "expiredAt";
  /**
   * Called without the date; a caller that needs it reads the form.
   */
  onChanged?: () => void;
}

export function HeldDateField({ name, onChanged, ...picker }: HeldDateFieldProps) {
  const { t } = useTranslation();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const { ref, onChange, ...field } = useField<Redeemable, typeof name>(name, FIELD_NAMES[name]);
  return (
    <TimestampDatePicker
      {...picker}
      {...field}
      inputRef={ref}
      allowsEmpty
      fullWidth
      isMobile={isSmallScreen}
      label={t(FIELD_NAMES[name])}
      onChange={(date) => {
        // The records say "no date" with a 0.
        onChange(date ?? 0);
        // Comes after the form has the new date, because ValidityFields validates the form from
        // here and would otherwise judge the old one.
        onChanged?.();
      }}
    />
  );
}
