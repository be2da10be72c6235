/*
 * Puts the fields of a document over the page in view. SmartFormSheets holds the page number and
 * asks for that page's fields, which are picked by pageNumber and drawn in their boxes with
 * whatever renderField returns.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import type { SmartFormFieldDefinition } from "../../../../../contracts/records/SmartForm.ts";
import { readFieldBox } from "../../../records/forms/smartFormTemplates.ts";
import { SmartFormSheets, type SmartFormSheetsProps } from "./SmartFormSheets.tsx";
import styles from "./smartForm.module.css";

export interface SmartFormPagesProps extends Omit<SmartFormSheetsProps, "renderPage"> {
  fieldDefinitions: readonly SmartFormFieldDefinition[];
  isFilled: (fieldId: string) => boolean;
  renderField: (field: SmartFormFieldDefinition) => ReactNode;
}

/** A document page by page, with the fields lying in their places. */
export function SmartFormPages({ fieldDefinitions, isFilled, renderField, ...sheets }: SmartFormPagesProps) {
  function drawField(field: SmartFormFieldDefinition) {
    // The box also sets the text size, 60% of the height but at most 14: a height of 20 gives 12,
    // and one of 60 gives 14.
    const { x, y, width, height } = readFieldBox(field);
    return (
      <div
        key={field.fieldId}
        className={clsx(
          styles.field,
          field.type !== "text" && styles.toSign,
          isFilled(field.fieldId) && styles.filled,
        )}
        style={{ left: x, top: y, width, height, fontSize: Math.min(14, height * 0.6) }}
      >
        {renderField(field)}
      </div>
    );
  }

  // Turning the page unmounts the fields of the one before, so answers must be kept outside them.
  return (
    <SmartFormSheets
      {...sheets}
      renderPage={(page) => fieldDefinitions.filter(({ pageNumber }) => pageNumber === page).map(drawField)}
    />
  );
}
