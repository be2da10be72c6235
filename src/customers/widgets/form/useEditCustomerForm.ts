import { replaceEqualDeep } from "@tanstack/react-query";
import { useEffect, useRef, useState } from "react";
import { useForm } from "react-hook-form";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { findChanges } from "../../../core/services/recordChanges.ts";
import { CUSTOMER_ENTRIES, type CustomerChanges } from "../../records/customerChanges.ts";
import {
  type CustomerFormValues,
  customerFormResolver,
  toCustomerFormValues,
  withTagIds,
} from "./customerFormSchema.ts";
import { useFormSave } from "./useFormSave.ts";

export interface EditedCustomer {
  customer: Customer;
  /** Gets the edited fields alone, and rejects when they were not saved. */
  updateCustomer: (changes: CustomerChanges) => Promise<unknown>;
  onSaved: () => void;
}

/** The form of a customer who is there already. What changes elsewhere shows in the fields that nobody has touched. */
export function useEditCustomerForm({ customer, updateCustomer, onSaved }: EditedCustomer) {
  const [record, setRecord] = useState(() => toCustomerFormValues(customer));
  const latest = replaceEqualDeep(record, toCustomerFormValues(customer));
  if (latest !== record) setRecord(latest);

  const formMethods = useForm<CustomerFormValues>({
    resolver: customerFormResolver,
    defaultValues: record,
  });
  const { reset, getFieldState } = formMethods;
  /** What the untouched fields show. */
  const shown = useRef(record);

  useEffect(() => {
    // Of a list whose entries were added, moved or removed, nobody can tell which of them are untouched.
    if (getFieldState("addresses").isDirty) return;
    shown.current = record;
    reset(record, { keepDirtyValues: true, keepErrors: true, keepIsSubmitted: true });
  }, [record, reset, getFieldState]);

  const save = useFormSave(formMethods, async (values) => {
    const changes = findChanges<CustomerChanges>(shown.current, values, CUSTOMER_ENTRIES);
    if (Object.keys(changes).length > 0) await updateCustomer(withTagIds(changes));
    onSaved();
  });
  return { formMethods, ...save };
}
