/*
 * Shows a text and edits it in a text area. Typing changes only the cell's editor, and CellEditor
 * decides when that is submitted.
 */
import { TextAreaCell } from "../../frames/TextAreaCell.tsx";
import { useCellEditor } from "../store/useCellEditor.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";
import { CellEditor } from "./CellEditor.tsx";
import { createTableCell } from "./createTableCell.tsx";
import styles from "./TextCell.module.css";

export interface TextCellProps extends CellContext {
  formatValue?(text: string): string;
}

export const ReadonlyTextCell = ({ value, formatValue }: Pick<TextCellProps, "value" | "formatValue">) => {
  // The dash is put in before formatting, so a formatter gets "-" for an empty text and has to
  // cope with it.
  const text = readText(value) || "-";
  return formatValue ? formatValue(text) : text;
};

function EditableTextCell({ rowKey, column, value }: TextCellProps) {
  // The editor starts from the same reading as the read-only look, but with an empty text in place
  // of the dash.
  const cell = useCellEditor({ rowKey, columnId: column.id, value: readText(value) });
  return (
    <CellEditor cell={cell}>
      <TextAreaCell
        aria-label={nameColumn(column)}
        className={styles.text}
        value={String(cell.cellData)}
        onChange={({ target }) => cell.setCellData(target.value)}
      />
    </CellEditor>
  );
}

/**
 * Numbers are not turned into texts: 12 reads as empty.
 */
const readText = (value: unknown) => (typeof value === "string" ? value : "");

export const TextCell = createTableCell({ Readonly: ReadonlyTextCell, Editable: EditableTextCell });
