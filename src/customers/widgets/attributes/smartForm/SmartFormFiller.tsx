/*
 * Lays an input over each field of the document and shows how many required ones are filled. The
 * answers live in the filling that is passed in, read with contentOf and written with fill. Typed
 * text is written at each change, whereas a signature goes through its own dialog and is written
 * on Done.
 */
import { useState } from "react";
import { useTranslation } from "react-i18next";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { Text } from "../../../../design-system/typography/Text.tsx";
import { SignatureDialog } from "./SignatureDialog.tsx";
import { SmartFormPages } from "./SmartFormPages.tsx";
import styles from "./smartForm.module.css";
import type { SmartFormFilling } from "./useSmartFormFiller.ts";

export interface SmartFormFillerProps {
  templatePdfUrl: string;
  fieldDefinitions: readonly SmartFormFieldDefinition[];
  filling: SmartFormFilling;
}

/** A form to type into and to sign. Fills its parent. */
export function SmartFormFiller({ templatePdfUrl, fieldDefinitions, filling }: SmartFormFillerProps) {
  const { t } = useTranslation();
  const { contentOf, fill, filledRequiredCount, requiredCount } = filling;
  // The whole definition is kept, since fill and the dialog's label both need it. Undefined means
  // that no dialog is mounted, so each signing starts from that field's own content.
  const [signing, setSigning] = useState<SmartFormFieldDefinition>();

  // Whatever is not "text" is drawn as a signature, whose content is used as an image address.
  function renderField(field: SmartFormFieldDefinition) {
    const { fieldId, type, label } = field;
    const content = contentOf(fieldId);
    if (type === "text") {
      return (
        <textarea
          className={styles.input}
          aria-label={label}
          placeholder={label}
          value={content}
          onChange={({ target }) => fill(field, target.value)}
        />
      );
    }
    return (
      <button type="button" className={styles.input} onClick={() => setSigning(field)}>
        {content ? <img src={content} alt={label} className={styles.signature} /> : t("clickToSign")}
      </button>
    );
  }

  // A field counts as filled here as soon as its content is not empty, so a single space is
  // enough. The two counts are taken from filling as they are.
  return (
    <>
      <SmartFormPages
        pdfUrl={templatePdfUrl}
        fieldDefinitions={fieldDefinitions}
        isFilled={(fieldId) => contentOf(fieldId) !== ""}
        renderField={renderField}
        controls={
          <Text
            aria-label={t("RequiredFieldsFilled", { filled: filledRequiredCount, required: requiredCount })}
          >
            {filledRequiredCount}/{requiredCount}
          </Text>
        }
      />
      {signing && (
        <SignatureDialog
          label={signing.label || t("signature")}
          value={contentOf(signing.fieldId)}
          onChange={(content) => fill(signing, content)}
          onClose={() => setSigning(undefined)}
        />
      )}
    </>
  );
}
