import type { SmartFormAnnotation, SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import { SmartFormDialog } from "./SmartFormDialog.tsx";
import { SmartFormViewer } from "./SmartFormViewer.tsx";
import { useSmartFormDocument } from "./useSmartFormDocument.ts";

export interface ViewSmartFormDialogProps {
  label: string;
  template: Partial<SmartFormTemplate>;
  annotations: readonly SmartFormAnnotation[];
  onClose: () => void;
}

export function ViewSmartFormDialog({ label, template, annotations, onClose }: ViewSmartFormDialogProps) {
  const document = useSmartFormDocument(template);
  return (
    <SmartFormDialog
      label={label}
      document={document}
      setOpen={onClose}
      renderDocument={(pdfUrl) => (
        <SmartFormViewer
          showPrintButton
          templatePdfUrl={pdfUrl}
          fieldDefinitions={document.fieldDefinitions}
          annotations={annotations}
        />
      )}
    />
  );
}
