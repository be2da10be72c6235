import type { SmartFormAnnotation, SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import { createLatePart } from "../../../../design-system/behaviour/createLatePart.tsx";
import { Loader } from "../../../../design-system/loader/Loader.tsx";
import { SmartFormDialog } from "./SmartFormDialog.tsx";
import { useSmartFormDocument } from "./useSmartFormDocument.ts";

const SmartFormViewer = createLatePart(
  async () => (await import("./SmartFormViewer.tsx")).SmartFormViewer,
  <Loader />,
);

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
