import { useState } from "react";
import { useTranslation } from "react-i18next";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { FileInput } from "../../../design-system/files/FileInput.tsx";
import { useFileAddress } from "../../../design-system/files/useFileAddresses.ts";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import { useAttributePart } from "./useAttributePart.ts";

const SmartFormDesigner = loadOnDemand(
  async () => (await import("./designer/SmartFormDesigner.tsx")).SmartFormDesigner,
  {
    fallback: <Loader />,
    Failure: PartNotLoaded,
  },
);

/** The document of the smart form at `index`, and the way to the fields on it. */
export function TemplateEditor({ index }: { index: number }) {
  const { t } = useTranslation();
  const [template, setTemplate] = useAttributePart(index, "smartFormTemplate");
  const [isDesigning, setDesigning] = useState(false);
  const pdfUrl = useFileAddress(template?.pendingFile) ?? template?.s3Key;

  function choose(file: File | null) {
    setTemplate(file ? { pendingFile: file, filename: file.name, fieldDefinitions: [] } : undefined);
    setDesigning(file !== null);
  }

  return (
    <>
      <FileInput
        fullWidth
        label={t("TemplateFile")}
        description={t("uploadPdfTemplate")}
        placeholder={t("SelectPdfFile")}
        accept="application/pdf"
        fileName={template?.filename}
        onChange={choose}
        onEdit={pdfUrl ? () => setDesigning(true) : undefined}
      />
      {pdfUrl && (
        <Overlay
          isOpen={isDesigning}
          setOpen={setDesigning}
          header={
            <SectionHeader description={t("smartFormTemplateEditorDescription")}>
              {t("smartFormTemplateEditor")}
            </SectionHeader>
          }
          aria-label={t("smartFormTemplateEditor")}
          doneAction={{ label: t("Done"), onPress: () => setDesigning(false) }}
          maxWidthPercentage={95}
          maxHeightPercentage={100}
          actualHeightPercentage={95}
          disableBodyScroll
        >
          <SmartFormDesigner
            pdfUrl={pdfUrl}
            fieldDefinitions={template?.fieldDefinitions ?? []}
            onFieldDefinitionsChange={(fieldDefinitions) => setTemplate({ ...template, fieldDefinitions })}
          />
        </Overlay>
      )}
    </>
  );
}
