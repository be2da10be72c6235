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
  const contentOf = (fieldId: string) =>
    annotations.find((annotation) => annotation.fieldId === fieldId)?.content;

  return (
    <SmartFormPages
      pdfUrl={templatePdfUrl}
      fieldDefinitions={fieldDefinitions}
      isFilled={(fieldId) => Boolean(contentOf(fieldId))}
      renderField={({ fieldId, type, label }) => {
        const content = contentOf(fieldId);
        if (type === "text") return <span className={styles.text}>{content || label}</span>;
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
