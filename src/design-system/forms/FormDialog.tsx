/*
 * Wraps a form in an overlay with Cancel and a save button. The form methods go into a provider,
 * so the fields among the children can find their form by name alone. The save button and the
 * inner form share one onSubmit, and a failure shows below the fields while the dialog stays open.
 */
import type { ReactNode } from "react";
import { type FieldValues, FormProvider } from "react-hook-form";
import { useTranslation } from "react-i18next";
import { MobilePaddingDialog } from "../display/formHelpers/MobilePaddingDialog.tsx";
import { Overlay } from "../overlays/Overlay.tsx";
import { FailureBanner } from "../toasts/FailureBanner.tsx";
import { SubmitForm } from "./SubmitForm.tsx";
import { useFormButtons } from "./useFormButtons.ts";
import type { RecordForm } from "./useRecordForm.ts";

export interface FormDialogProps<Values extends FieldValues> {
  header: string;
  form: RecordForm<Values>;
  /** In place of "Save". */
  saveLabel?: string;
  /**
   * The dialog has no open state of its own: isOpen is fixed, so the owner closes it by no longer
   * rendering it.
   */
  onClose(): void;
  children: ReactNode;
}

/** An open dialog around a form. Its owner closes it once that is saved. */
export function FormDialog<Values extends FieldValues>(props: FormDialogProps<Values>) {
  const { header, form, saveLabel, onClose, children } = props;
  const { formMethods, isSaving, failure, onSubmit } = form;
  const { t } = useTranslation();
  // Disables only the save button; Cancel and dismissal depend on isSaving alone.
  const { isSubmitDisabled } = useFormButtons(form);
  return (
    <Overlay
      isOpen
      setOpen={onClose}
      header={header}
      // Whoever left now would not learn whether it was saved.
      isDismissable={!isSaving}
      cancelAction={{ label: t("Cancel"), isDisabled: isSaving }}
      doneAction={{
        label: saveLabel ?? t("Save"),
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
