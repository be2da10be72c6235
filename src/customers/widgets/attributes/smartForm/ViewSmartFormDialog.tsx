import type { SmartFormAnnotation, SmartFormTemplate } from "../../../../../contracts/records/SmartForm.ts";
import { loadOnDemand } from "../../../../design-system/behaviour/loadOnDemand.tsx";
import { Loader } from "../../../../design-system/loader/Loader.tsx";
import { PartNotLoaded } from "../../../../design-system/loader/PartNotLoaded.tsx";
import { SmartFormDialog } from "./SmartFormDialog.tsx";
import { useSmartFormDocument } from "./useSmartFormDocument.ts";

const SmartFormViewer = loadOnDemand(async () => (await import("./SmartFormViewer.tsx")).SmartFormViewer, {
  fallback: <Loader />,
  Failure: PartNotLoaded,
});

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
