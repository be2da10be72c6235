import { useTranslation } from "react-i18next";
import type {
  SmartFormAnnotation,
  SmartFormFieldDefinition,
} from "../../../../../contracts/records/SmartForm.ts";
import { Button } from "../../../../design-system/buttons/Button.tsx";
import { SmartFormPages } from "./SmartFormPages.tsx";
import styles from "./smartForm.module.css";

export interface SmartFormViewerProps {
  templatePdfUrl: string;
  fieldDefinitions: readonly SmartFormFieldDefinition[];
  annotations: readonly SmartFormAnnotation[];
  showPrintButton?: boolean;
}

/** A filled form to read. Fills its parent. */
export function SmartFormViewer(props: SmartFormViewerProps) {
  const { templatePdfUrl, fieldDefinitions, annotations, showPrintButton = false } = props;
  const { t } = useTranslation();
  const fields = listAnsweredFields(fieldDefinitions, annotations);
  const contentOf = (fieldId: string) =>
    annotations.find((annotation) => annotation.fieldId === fieldId)?.content;

  return (
    <SmartFormPages
      pdfUrl={templatePdfUrl}
      fieldDefinitions={fields}
      isFilled={(fieldId) => Boolean(contentOf(fieldId))}
      renderField={({ fieldId, type, label }) => {
        const content = contentOf(fieldId);
        if (type === "text") {
          const text = content || label;
          return (
            <div key={text} ref={shrinkToFit} className={styles.text}>
              {text}
            </div>
          );
        }
        return content ? <img src={content} alt={label} className={styles.signature} /> : t("noSignature");
      }}
      controls={
        showPrintButton && (
          <Button $size="small" iconName="print" onPress={() => window.print()}>
            {t("Print")}
          </Button>
        )
      }
    />
  );
}

/** In px. */
const SMALLEST_TEXT = 7;

/** What is too long even for the smallest size runs over the edge of its field, so that nothing is lost. */
function shrinkToFit(box: HTMLElement | null) {
  if (!box) return;
  let size = Number.parseFloat(getComputedStyle(box).fontSize);
  while (box.scrollHeight > box.clientHeight && size > SMALLEST_TEXT) {
    size = Math.max(SMALLEST_TEXT, size - 0.5);
    box.style.fontSize = `${size}px`;
  }
}

/** What was filled in stands where that was done, wherever its field is now. */
function listAnsweredFields(
  fieldDefinitions: readonly SmartFormFieldDefinition[],
  annotations: readonly SmartFormAnnotation[],
): SmartFormFieldDefinition[] {
  const answers = annotations.filter(({ content }) => content);
  const findField = (id: string) => fieldDefinitions.find(({ fieldId }) => fieldId === id);
  const answered = answers.flatMap((answer) => {
    const { pageNumber, position, ...field } = { ...findField(answer.fieldId), ...answer };
    return pageNumber && position ? { ...field, pageNumber, position } : [];
  });
  // Where a field is gone since, nobody knows which of the others could have been left empty.
  if (!answers.every(({ fieldId }) => findField(fieldId))) return answered;
  const isAnswered = (id: string) => answers.some(({ fieldId }) => fieldId === id);
  return [...fieldDefinitions.filter(({ fieldId }) => !isAnswered(fieldId)), ...answered];
}
