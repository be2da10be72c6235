import type { ReactNode } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { SubmitForm } from "../../../design-system/forms/SubmitForm.tsx";
import { useFormButtons } from "../../../design-system/forms/useFormButtons.ts";
import { useRecordForm } from "../../../design-system/forms/useRecordForm.ts";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { CUSTOMER_ENTRIES, type CustomerChanges } from "../../records/customerChanges.ts";
import { customerFormSchema, toCustomerFormValues, withTagIds } from "./customerFormSchema.ts";

export interface CustomerDialogProps {
  customer: Customer;
  /** Gets the edited fields alone, and rejects when they were not saved. */
  updateCustomer: (changes: CustomerChanges) => Promise<unknown>;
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
  const { t } = useTranslation();
  const form = useRecordForm({
    record: toCustomerFormValues(customer),
    schema: customerFormSchema,
    byEntry: CUSTOMER_ENTRIES,
    async save({ values, changes }) {
      if (Object.keys(changes).length > 0) await updateCustomer(withTagIds(changes));
      return values;
    },
    onSaved: () => setOpen(false),
  });
  const { formMethods, isSaving, failure, onSubmit } = form;
  const { isSubmitDisabled } = useFormButtons(form);
  return (
    <Overlay
      isOpen
      setOpen={setOpen}
      header={header}
      // Whoever left now would not learn whether it was saved.
      isDismissable={!isSaving}
      cancelAction={{ label: t("Cancel"), isDisabled: isSaving }}
      doneAction={{
        label: t("Save"),
        isDisabled: isSubmitDisabled,
        isLoading: isSaving,
        onPress: onSubmit,
      }}
    >
      <MobilePaddingDialog>
        <FormProvider {...formMethods}>
          <SubmitForm onSubmit={onSubmit}>
            {children}
            <FailureBanner failure={failure} />
          </SubmitForm>
        </FormProvider>
      </MobilePaddingDialog>
    </Overlay>
  );
}
