import { Select, type SelectVariantProps } from "../selects/Select.tsx";
import { useField } from "./useField.ts";

export type FormSelectProps = Omit<SelectVariantProps, "selectedKey" | "onSelectionChange"> & {
  /** Of the field in the form around it. */
  name: string;
  /** How its errors call it. */
  i18nName?: string;
  /** Shown while the record has no value. */
  fallback?: string;
};

export function FormSelect({ name, i18nName, fallback, ...looks }: FormSelectProps) {
  const field = useField<Record<string, string | number | undefined>>(name, i18nName);
  return (
    <Select
      fullWidth
      {...looks}
      inputRef={field.ref}
      selectedKey={field.value ?? fallback ?? null}
      onSelectionChange={field.onChange}
      onBlur={field.onBlur}
      isDisabled={field.isDisabled || looks.isDisabled}
      errorMessage={field.errorMessage}
    />
  );
}
