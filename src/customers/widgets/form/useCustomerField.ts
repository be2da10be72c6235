import { useController } from "react-hook-form";
import { translateFieldError } from "../../../core/values/translateFieldError.ts";
import type { CustomerFormValues } from "./customerFormSchema.ts";

/** One field of the customer's form around. `i18nName` is how its errors call it. */
export function useCustomerField<Name extends keyof CustomerFormValues>(name: Name, i18nName: string) {
  const { field, fieldState } = useController<CustomerFormValues, Name>({ name });
  return { ...field, errorMessage: translateFieldError(i18nName, fieldState.error?.message) };
}
