import { useWatch } from "react-hook-form";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { logger } from "../../../core/logging/logger.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { useCustomers } from "../../records/useCustomers.ts";
import { useCustomerUpdate } from "../../records/useCustomerUpdate.ts";
import { storeWaitingForms } from "../attributes/smartForm/storeWaitingForms.ts";
import { useActiveCustomerAttributes } from "../attributes/useActiveCustomerAttributes.ts";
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
  const { business, currUser } = useAppContext();
  const { attributes } = useActiveCustomerAttributes();
  const { setSingleCustomer, discardNewCustomer } = useCustomers();
  const branchId = useAppStore((state) => state.currBranch?.branchId);
  const update = useCustomerUpdate({ businessId: business?.businessId, branchId });

  /** The customer is saved already, and keeps what was filled in whether this works or not. */
  async function storeForms(customer: Customer): Promise<void> {
    if (!business) return;
    const { businessId } = business;
    try {
      const memberId = currUser?.userId;
      const changes = await storeWaitingForms({ businessId, memberId, customer, attributes });
      if (changes) await update.mutateAsync({ customerId: customer.customerId, changes });
    } catch (failure) {
      logger.error("Failed to store the forms of a new customer", failure);
    }
  }

  const form = useRecordForm<CustomerFormValues>({
    record: CUSTOMER_FORM_DEFAULTS,
    schema: customerFormSchema,
    async save({ values }) {
      const saved = await setSingleCustomer(withTagIds(values), true);
      void storeForms(saved);
      onSaved(saved);
      return CUSTOMER_FORM_DEFAULTS;
    },
    onFailed,
    onCancel: discardNewCustomer,
  });
  const phoneNo = useWatch({ control: form.formMethods.control, name: "customerPhoneNo" });
  return {
    ...form,
    /** It does not keep anybody from saving: families share telephones. */
    phoneNoOwner: useCustomerPhoneCheck(phoneNo),
  };
}
