/*
 * Runs the form for adding a customer: it begins with the defaults, saves through
 * `setSingleCustomer` and passes the stored record to `onSaved`. A failure goes to `onFailed`, and
 * cancelling discards the new customer.
 */
import { useWatch } from "react-hook-form";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useCustomers } from "../../records/useCustomers.ts";
import { useStoreForms } from "../attributes/smartForm/useStoreForms.ts";
import {
  CUSTOMER_FORM_DEFAULTS,
  type CustomerFormValues,
  customerFormSchema,
  withTagIds,
} from "./customerFormSchema.ts";
import { useCustomerPhoneCheck } from "./useCustomerPhoneCheck.ts";

export interface CustomerFormEnd {
  onSaved: (saved: Customer) => void;
  onFailed: (failure: unknown) => void;
}

/** The form of a new customer. It is empty again once that one is saved. */
export function useCustomerForm({ onSaved, onFailed }: CustomerFormEnd) {
  const { setSingleCustomer, discardNewCustomer } = useCustomers();
  const storeForms = useStoreForms();
  const form = useRecordForm<CustomerFormValues>({
    record: CUSTOMER_FORM_DEFAULTS,
    schema: customerFormSchema,
    async save({ values }) {
      const saved = await setSingleCustomer(withTagIds(values), true);
      // Not awaited, so `onSaved` hears of the customer without waiting for the forms. They need
      // the saved record, hence the order.
      void storeForms(saved);
      onSaved(saved);
      return CUSTOMER_FORM_DEFAULTS;
    },
    onFailed,
    onCancel: discardNewCustomer,
  });
  // Watched so that the check for another owner follows the number as it is typed.
  const phoneNo = useWatch({ control: form.formMethods.control, name: "customerPhoneNo" });
  return {
    ...form,
    /** It does not keep anybody from saving: families share telephones. */
    phoneNoOwner: useCustomerPhoneCheck(phoneNo),
  };
}
