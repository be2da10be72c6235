/*
 * Turns a customer into form values, lets the children edit them and sends what changed through
 * `updateCustomer`. The form lives in `OpenDialog`, which is mounted only while `isOpen` holds, so
 * closing the dialog drops what was typed.
 */
import type { ReactNode } from "react";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { FormDialog } from "../../../design-system/forms/FormDialog.tsx";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import type { CustomerChanges } from "../../records/customerChanges.ts";
import { useStoreForms } from "../attributes/smartForm/useStoreForms.ts";
import { CUSTOMER_JOINS, createEditSchema, toCustomerFormValues, withTagIds } from "./customerFormSchema.ts";

export interface CustomerDialogProps {
  customer: Customer;
  /** Rejects when the edit was not saved. */
  updateCustomer: (changes: CustomerChanges) => Promise<Customer>;
  isOpen: boolean;
  setOpen: (isOpen: boolean) => void;
}

export interface CustomerEditDialogProps extends CustomerDialogProps {
  header: string;
  /** Fields within a form of `CustomerFormValues`. */
  children: ReactNode;
}

/** Edits any part of a customer. It closes once that is saved, and begins anew each time that it opens. */
export const CustomerEditDialog = (props: CustomerEditDialogProps) =>
  props.isOpen && <OpenDialog {...props} />;

function OpenDialog({ header, setOpen, children, customer, updateCustomer }: CustomerEditDialogProps) {
  const record = toCustomerFormValues(customer);
  const storeForms = useStoreForms();
  const form = useRecordForm({
    record,
    schema: createEditSchema(record),
    joins: CUSTOMER_JOINS,
    async save({ values, changes, before, isRetry }) {
      const edited = changes(before);
      // A retry is sent even without edits. The failed try may have been stored after all, and
      // then only another write puts the old value back.
      if (isRetry || Object.keys(edited).length > 0) {
        // The changes are worked out against the record as stored at that moment, not as the
        // dialog first showed it.
        const saved = await updateCustomer((stored) => withTagIds(changes(toCustomerFormValues(stored))));
        // Not awaited, so the dialog can close before the forms are stored.
        if (edited.customAttributes) void storeForms(saved, before);
      }
      return values;
    },
    onSaved(_, { hasNewEdits }) {
      // What was typed during the save was not part of it and would be lost on closing.
      if (!hasNewEdits) setOpen(false);
    },
  });
  return (
    <FormDialog header={header} form={form} onClose={() => setOpen(false)}>
      {children}
    </FormDialog>
  );
}
