import { RadioGroup, type RadioGroupProps } from "../choices/RadioGroup.tsx";
import { useField } from "./useField.ts";

export type FormRadioGroupProps = RadioGroupProps & {
  /** Of the field in the form around it. */
  name: string;
  /** How its errors call it. */
  i18nName?: string;
  /** Shown while the record has no value. */
  fallback?: string;
};

export function FormRadioGroup({ name, i18nName, fallback, ...looks }: FormRadioGroupProps) {
  const { value, onChange, isDisabled, errorMessage } = useField<Record<string, string | undefined>>(
    name,
    i18nName,
  );
  return (
    <RadioGroup
      {...looks}
      value={value ?? fallback ?? null}
      onChange={onChange}
      isDisabled={isDisabled}
      isInvalid={errorMessage !== undefined}
      errorMessage={errorMessage}
    />
  );
}
