import { useForm, useWatch } from "react-hook-form";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { useCustomers } from "../../records/useCustomers.ts";
import {
  CUSTOMER_FORM_DEFAULTS,
  type CustomerFormValues,
  customerFormResolver,
  withTagIds,
} from "./customerFormSchema.ts";
import { useCustomerPhoneCheck } from "./useCustomerPhoneCheck.ts";
import { useFormSave } from "./useFormSave.ts";

/** The form of a new customer. It is empty again once that one is saved. */
export function useCustomerForm({ onCustomerCreated }: { onCustomerCreated: (saved: Customer) => void }) {
  const formMethods = useForm<CustomerFormValues>({
    resolver: customerFormResolver,
    defaultValues: CUSTOMER_FORM_DEFAULTS,
  });
  const { setSingleCustomer } = useCustomers();
  const phoneNo = useWatch({ control: formMethods.control, name: "customerPhoneNo" });

  const save = useFormSave(formMethods, async (values) => {
    const saved = await setSingleCustomer(withTagIds(values), true);
    formMethods.reset(CUSTOMER_FORM_DEFAULTS);
    onCustomerCreated(saved);
  });
  return {
    formMethods,
    /** It does not keep anybody from saving: families share telephones. */
    phoneNoOwner: useCustomerPhoneCheck(phoneNo),
    onCancel: () => formMethods.reset(CUSTOMER_FORM_DEFAULTS),
    ...save,
  };
}
