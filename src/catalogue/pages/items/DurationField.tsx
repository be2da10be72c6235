/*
 * Binds a duration picker to one field of the surrounding form and puts it inside Lockable. The
 * field's value, change handler and error message all come from useField.
 */
import { useTranslation } from "react-i18next";
import { DurationPicker, type DurationPickerProps } from "../../../design-system/dates/DurationPicker.tsx";
import { useField } from "../../../design-system/forms/useField.ts";
import { Lockable } from "../details/Lockable.tsx";

export type DurationFieldProps = Pick<DurationPickerProps, "items" | "placeholder" | "i18n"> & {
  /** Of the field in the form around it. */
  name: string;
  i18nLabel: string;
};

export function DurationField({ name, i18nLabel, ...looks }: DurationFieldProps) {
  const { t } = useTranslation();
  // The label's key goes to useField untranslated; only the picker's own label passes through t.
  const { value, onChange, errorMessage } = useField<Record<string, string | undefined>>(name, i18nLabel);
  return (
    <Lockable>
      <DurationPicker
        {...looks}
        label={t(i18nLabel)}
        value={value}
        onChange={onChange}
        errorMessage={errorMessage}
      />
    </Lockable>
  );
}
