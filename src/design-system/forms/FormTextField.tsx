import type { FieldLooks } from "../fields/Field.tsx";
import { TextAreaField } from "../fields/TextAreaField.tsx";
import { TextField } from "../fields/TextField.tsx";
import { useField } from "./useField.ts";

export type FormTextFieldProps = FieldLooks & {
  /** Of the field in the form around it. */
  name: string;
  /** How its errors call it. */
  i18nName?: string;
  placeholder?: string;
  isRequired?: boolean;
  isMultiline?: boolean;
  type?: "email";
  /** Masked, and not filled in by the browser with the password of the dashboard. */
  isSecret?: boolean;
};

export function FormTextField({ name, i18nName, isMultiline, isSecret, ...looks }: FormTextFieldProps) {
  const { value, ...field } = useField<Record<string, string | null | undefined>>(name, i18nName);
  const Input = isMultiline ? TextAreaField : TextField;
  const masking = isSecret && { type: "password", autoComplete: "new-password" };
  return <Input fullWidth autoComplete="off" {...masking} {...looks} {...field} value={value ?? ""} />;
}
