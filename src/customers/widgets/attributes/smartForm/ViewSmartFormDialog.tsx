import type {
  SmartFormAttributeValue,
  SmartFormTemplate,
} from "../../../../../contracts/records/SmartForm.ts";
import { SmartFormDialog, type SmartFormDialogProps } from "./SmartFormDialog.tsx";
import { SmartFormViewer } from "./SmartFormViewer.tsx";
import { useSmartFormDocument } from "./useSmartFormDocument.ts";

export interface ViewSmartFormDialogProps extends Pick<SmartFormDialogProps, "label" | "doneAction"> {
  value: SmartFormAttributeValue;
  /** For an answer that does not know its own. */
  template: Partial<SmartFormTemplate>;
  onClose: () => void;
}

/** An answer as it was given, whatever has become of the form since. */
export function ViewSmartFormDialog({ value, template, onClose, ...dialog }: ViewSmartFormDialogProps) {
  const document = useSmartFormDocument(value.template ?? template);
  return (
    <SmartFormDialog
      {...dialog}
      document={document}
      setOpen={onClose}
      renderDocument={(pdfUrl) => (
        <SmartFormViewer
          showPrintButton
          templatePdfUrl={pdfUrl}
          fieldDefinitions={value.template?.fieldDefinitions ?? document.fieldDefinitions}
          annotations={value.annotations ?? []}
        />
      )}
    />
  );
}
