import { useForm, useWatch } from "react-hook-form";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useCustomers } from "../../records/useCustomers.ts";
import { storeWaitingForms } from "../attributes/smartForm/storeWaitingForms.ts";
import { useActiveCustomerAttributes } from "../attributes/useActiveCustomerAttributes.ts";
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
  const { business, currUser } = useAppContext();
  const { attributes } = useActiveCustomerAttributes();
  const { setSingleCustomer, discardNewCustomer } = useCustomers();
  const phoneNo = useWatch({ control: formMethods.control, name: "customerPhoneNo" });

  /** The customer is saved already, and keeps what was filled in whether this works or not. */
  async function storeForms(customer: Customer): Promise<void> {
    if (!business) return;
    const { businessId } = business;
    try {
      const stored = await storeWaitingForms({
        businessId,
        memberId: currUser?.userId,
        customer,
        attributes,
      });
      if (Object.keys(stored).length === 0) return;
      await setSingleCustomer({ customerId: customer.customerId, customAttributes: stored }, false);
    } catch (failure) {
      logger.error("Failed to store the forms of a new customer", failure);
    }
  }

  const save = useFormSave(formMethods, async (values) => {
    const saved = await setSingleCustomer(withTagIds(values), true);
    void storeForms(saved);
    formMethods.reset(CUSTOMER_FORM_DEFAULTS);
    onCustomerCreated(saved);
  });
  return {
    formMethods,
    /** It does not keep anybody from saving: families share telephones. */
    phoneNoOwner: useCustomerPhoneCheck(phoneNo),
    onCancel() {
      discardNewCustomer();
      formMethods.reset(CUSTOMER_FORM_DEFAULTS);
    },
    ...save,
  };
}
