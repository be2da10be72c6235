/*
 * Ties `useField` to the customer's form, so that the compiler checks each field name.
 */
import { useField } from "../../../design-system/forms/useField.ts";
import type { CustomerFormValues } from "./customerFormSchema.ts";

export const useCustomerField = <Name extends keyof CustomerFormValues>(name: Name, i18nName: string) =>
  useField<CustomerFormValues, Name>(name, i18nName);
