/*
 * Connects a checkbox to the field of that name in the surrounding form.
 */
import { Checkbox, type CheckboxProps } from "../choices/Checkbox.tsx";
import { useField } from "./useField.ts";

export type FormCheckboxProps = Pick<CheckboxProps, "children" | "description" | "isDisabled"> & {
  /** Of the field in the form around it. */
  name: string;
};

export function FormCheckbox({ name, ...looks }: FormCheckboxProps) {
  const { value, onChange, ...field } = useField<Record<string, boolean | undefined>>(name);
  // Either side can disable it: the form or the caller.
  const isDisabled = field.isDisabled || looks.isDisabled === true;
  // A missing value shows as unchecked, which keeps the checkbox controlled from the first render.
  return <Checkbox {...looks} isSelected={value ?? false} onChange={onChange} isDisabled={isDisabled} />;
}
