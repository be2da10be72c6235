/*
 * Lets a member fill in an attribute's form and hands the result up as a value for the customer's
 * record. The document hook yields the current template and its fields, the filler holds what is
 * typed, and finish turns that into a draft and, for a known customer, a stored response. An
 * earlier answer that does not fit the current document opens in a viewer first, from which the
 * member can start filling anew.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type {
  SmartFormAttributeValue,
  SmartFormTemplate,
} from "../../../../../contracts/records/SmartForm.ts";
import { useAppContext } from "../../../../core/session/AppContext.ts";
import { nowInSeconds } from "../../../../core/time/nowInSeconds.ts";
import { isSameTemplate } from "../../../records/forms/smartFormTemplates.ts";
import { useJoinWithStoredForm } from "../../../records/forms/useJoinWithStoredForm.ts";
import { useSaveSmartFormResponse } from "../../../records/forms/useSaveSmartFormResponse.ts";
import { toFilledSmartForm, toResponseReference, toTemplateReference } from "./filledSmartForms.ts";
import { SmartFormDialog } from "./SmartFormDialog.tsx";
import { SmartFormFiller } from "./SmartFormFiller.tsx";
import { useSmartFormDocument } from "./useSmartFormDocument.ts";
import { useSmartFormFiller } from "./useSmartFormFiller.ts";
import { ViewSmartFormDialog } from "./ViewSmartFormDialog.tsx";

export interface FillSmartFormDialogProps {
  /** Of the attribute. */
  label: string;
  value: SmartFormAttributeValue;
  onChange: (value: SmartFormAttributeValue) => void;
  template: Partial<SmartFormTemplate>;
  /** Unknown for a customer who is not saved yet: the response then waits until that is done. */
  customerId?: string | undefined;
  attributeId: string;
  onClose: () => void;
}

export function FillSmartFormDialog(props: FillSmartFormDialogProps) {
  const { label, value, onChange, customerId, attributeId, onClose } = props;
  const { t } = useTranslation();
  const { business, currUser } = useAppContext();
  const document = useSmartFormDocument(props.template);
  const { template, fieldDefinitions } = document;
  const { annotations = [] } = value;
  const isSameDocument = isSameTemplate(template, value.template);
  const filling = useSmartFormFiller({
    fieldDefinitions,
    // A signature counts for the document that was signed.
    existingAnnotations: annotations.filter(({ type }) => isSameDocument || type === "text"),
  });
  const response = useSaveSmartFormResponse(business?.businessId, customerId, attributeId);
  const joinWithStored = useJoinWithStoredForm(business?.businessId, customerId, attributeId);
  const [isFinishing, setFinishing] = useState(false);
  // Never goes back to false, so once chosen the filler stays until the dialog is closed.
  const [isFilledAnew, setFilledAnew] = useState(false);
  const hasField = (id: string) => fieldDefinitions.some(({ fieldId }) => fieldId === id);
  // Every annotation with content needs a field in the current template. If "a" and "b" are filled
  // and only "a" is still defined, the answer is shown in the viewer, while an empty "b" would not
  // matter.
  const isOfToday =
    isSameDocument && annotations.every(({ fieldId, content }) => !content || hasField(fieldId));

  async function finish() {
    // Without a customer there is nowhere to store a response, so that case counts as stored. A
    // draft written before the customer was saved does not, and pressing Done later sends it even
    // when nothing was changed.
    const isStored = value.status === "completed" || value.responseId !== undefined || !customerId;
    // Whoever only looked at the form leaves it as it was.
    if (filling.hasChanged || !(isStored || filling.isEmpty)) {
      // Stays set until onClose, as the button is not needed again.
      setFinishing(true);
      const typed: SmartFormAttributeValue = {
        status: filling.isEmpty ? undefined : "draft",
        annotations: filling.annotations,
        template: toTemplateReference(template),
        updatedAt: nowInSeconds(),
      };
      // The reference to the response is laid over the draft. When nothing was stored,
      // saveResponse gives undefined, spreading it adds nothing, and the draft goes up alone.
      onChange(customerId ? { ...typed, ...(await saveResponse(typed)) } : typed);
    }
    onClose();
  }

  /**
   * There is one response for the customer's form, so it also holds what others have filled in meanwhile. The form is
   * kept without it, too.
   */
  async function saveResponse(typed: SmartFormAttributeValue) {
    // If the stored form cannot be joined, the member's own annotations are used.
    const { annotations: joined = [] } = await joinWithStored(typed).catch(() => typed);
    // The template is spread last, so its own name goes before the label.
    const filled = toFilledSmartForm({ name: label, ...template }, joined, currUser?.userId);
    // A failed save becomes undefined instead of an error, so finish can still keep the draft and
    // close.
    return filled && response.mutateAsync(filled).then(toResponseReference, () => undefined);
  }

  // Waits for the document, as the fit cannot be judged before its fields are known. Without a PDF
  // the viewer offers no way to fill the form.
  if (!document.isLoading && !isFilledAnew && !isOfToday) {
    return (
      <ViewSmartFormDialog
        label={label}
        value={value}
        template={template}
        doneAction={
          document.pdfUrl ? { label: t("FillForm"), onPress: () => setFilledAnew(true) } : undefined
        }
        onClose={onClose}
      />
    );
  }
  // Cancelling calls onClose without finish, so what was typed is dropped.
  return (
    <SmartFormDialog
      label={label}
      document={document}
      setOpen={onClose}
      cancelAction={{ label: t("Cancel") }}
      doneAction={
        document.isLoading || !document.pdfUrl
          ? undefined
          : { label: t("Done"), isLoading: isFinishing, onPress: () => void finish() }
      }
      renderDocument={(pdfUrl) => (
        <SmartFormFiller templatePdfUrl={pdfUrl} fieldDefinitions={fieldDefinitions} filling={filling} />
      )}
    />
  );
}
