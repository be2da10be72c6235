/*
 * Lets the member choose the PDF of a smart form and place fields on it in an overlay. The
 * template lives in the surrounding form: choosing a file replaces it, and changes in the designer
 * write new field definitions into it at once. `TemplateFields` decides whether the designer
 * starts from the stored fields or from those already edited.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import { useSmartFormDocument } from "../../../customers/widgets/attributes/smartForm/useSmartFormDocument.ts";
import { loadOnDemand } from "../../../design-system/behaviour/loadOnDemand.tsx";
import { FileInput } from "../../../design-system/files/FileInput.tsx";
import { useFileAddress } from "../../../design-system/files/useFileAddresses.ts";
import { Loader } from "../../../design-system/loader/Loader.tsx";
import { PartNotLoaded } from "../../../design-system/loader/PartNotLoaded.tsx";
import { Overlay } from "../../../design-system/overlays/Overlay.tsx";
import { ReadingFailure } from "../../../design-system/toasts/ReadingFailure.tsx";
import { SectionHeader } from "../../../design-system/typography/SectionHeader.tsx";
import type { EditedTemplate } from "./attributesForm.ts";
import { useAttributePart } from "./useAttributePart.ts";

/**
 * Imported dynamically, which keeps the designer out of the code that loads with this page.
 */
const SmartFormDesigner = loadOnDemand(
  async () => (await import("./designer/SmartFormDesigner.tsx")).SmartFormDesigner,
  {
    fallback: <Loader />,
    Failure: PartNotLoaded,
  },
);

const PDF = "application/pdf";

/** The document of the smart form at `index`, and the way to the fields on it. */
export function TemplateEditor({ index }: { index: number }) {
  const { t } = useTranslation();
  const [template, setTemplate] = useAttributePart(index, "smartFormTemplate");
  const [isDesigning, setDesigning] = useState(false);
  const [isRefused, setRefused] = useState(false);
  // A newly picked file comes before the stored one. With neither there is no address, and so
  // neither the edit action nor the overlay.
  const pdfUrl = useFileAddress(template?.pendingFile) ?? template?.s3Key;

  // Three cases: a file of another type is refused and the present template stays, a PDF replaces
  // it and opens the designer, and null removes it.
  function choose(file: File | null) {
    // The chooser only suggests the type.
    const isOfOtherType = file !== null && file.type !== PDF;
    // Also clears the message of an earlier refusal once a fitting file is chosen or the file is
    // removed.
    setRefused(isOfOtherType);
    if (isOfOtherType) return;
    // Built from scratch and not spread from the old template, so the former `s3Key`, fields and
    // `formerFields` do not carry over to the new document.
    setTemplate(file ? { pendingFile: file, filename: file.name, fieldDefinitions: [] } : undefined);
    setDesigning(file !== null);
  }

  // "Done" merely closes the overlay, because there is nothing left to hand over: the designer's
  // changes are already in the form.
  return (
    <>
      <FileInput
        fullWidth
        label={t("TemplateFile")}
        description={t("uploadPdfTemplate")}
        placeholder={t("SelectPdfFile")}
        accept={PDF}
        errorMessage={isRefused ? t("FileIsNoPdf") : undefined}
        fileName={template?.filename}
        onChange={choose}
        onEdit={pdfUrl ? () => setDesigning(true) : undefined}
      />
      {template && pdfUrl && (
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
          <TemplateFields pdfUrl={pdfUrl} template={template} onChange={setTemplate} />
        </Overlay>
      )}
    </>
  );
}

interface TemplateFieldsProps {
  pdfUrl: string;
  template: EditedTemplate;
  onChange: (template: EditedTemplate) => void;
}

/** Begins with the stored template's own fields: the attribute's copy may lack some, and a save would erase them. */
function TemplateFields({ pdfUrl, template, onChange }: TemplateFieldsProps) {
  const stored = useSmartFormDocument(template);
  // `formerFields` marks a template whose fields have been changed here. Say the stored template
  // has three fields and the attribute's copy two: the designer starts with three, the first
  // change saves the edited three along with the stored ones as `formerFields`, and from then on
  // the edited list is shown.
  const { formerFields, fieldDefinitions: edited = [] } = template;
  // Once there are edits, loading no longer matters, and the designer is not swapped for a loader
  // during a later read.
  if (!formerFields && stored.isLoading) return <Loader />;
  // Offering the designer without the stored fields would let the first change write an incomplete
  // list, so a retry is shown instead.
  if (!formerFields && stored.error)
    return <ReadingFailure failure={stored.error} onRetry={stored.refetch} />;
  return (
    <SmartFormDesigner
      pdfUrl={pdfUrl}
      fieldDefinitions={formerFields ? edited : stored.fieldDefinitions}
      onFieldDefinitionsChange={(fieldDefinitions) =>
        onChange({ ...template, fieldDefinitions, formerFields: formerFields ?? stored.fieldDefinitions })
      }
    />
  );
}
