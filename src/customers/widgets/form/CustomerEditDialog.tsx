import type { ReactNode } from "react";
import { FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../../../design-system/display/formHelpers/MobilePaddingDialog.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { FailureBanner } from "../../../design-system/toasts/FailureBanner.tsx";
import { SubmitForm } from "./SubmitForm.tsx";
import { type EditedCustomer, useEditCustomerForm } from "./useEditCustomerForm.ts";

export interface CustomerDialogProps extends Omit<EditedCustomer, "onSaved"> {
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
  const { formMethods, isSubmitDisabled, isSaving, failure, onSubmit } = useEditCustomerForm({
    customer,
    updateCustomer,
    onSaved: () => setOpen(false),
  });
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
