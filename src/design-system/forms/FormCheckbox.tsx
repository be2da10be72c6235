import { Checkbox, type CheckboxProps } from "../choices/Checkbox.tsx";
import { useField } from "./useField.ts";

export type FormCheckboxProps = Pick<CheckboxProps, "children" | "description"> & {
  /** Of the field in the form around it. */
  name: string;
};

export function FormCheckbox({ name, ...looks }: FormCheckboxProps) {
  const { value, onChange, isDisabled } = useField<Record<string, boolean | undefined>>(name);
  return <Checkbox {...looks} isSelected={value ?? false} onChange={onChange} isDisabled={isDisabled} />;
}
