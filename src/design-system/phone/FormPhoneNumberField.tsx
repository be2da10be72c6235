import { useField } from "../forms/useField.ts";
import { PhoneNumberInput, type PhoneNumberInputProps } from "./PhoneNumberInput.tsx";

export type FormPhoneNumberFieldProps = Omit<PhoneNumberInputProps, "name" | "value" | "onChange"> & {
  /** Of the field in the form around it, whose schema has the `phoneRule`. */
  name: string;
  /** How its errors call it. */
  i18nName?: string | undefined;
  /** What the record has for a number that was taken out. */
  emptied?: "" | null;
};

export function FormPhoneNumberField(props: FormPhoneNumberFieldProps) {
  const { name, i18nName, emptied = "", ...looks } = props;
  const { onChange, ...field } = useField<Record<string, string | null | undefined>>(name, i18nName);
  return (
    <PhoneNumberInput
      fullWidth
      autoComplete="off"
      {...looks}
      {...field}
      errorMessage={field.errorMessage ?? looks.errorMessage}
      onChange={(phoneNo) => onChange(phoneNo ?? emptied)}
    />
  );
}
