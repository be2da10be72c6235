/*
 * Shows a number and edits it with a stepper field. Both looks read the value through readNumber,
 * and edits stay in the cell's editor until CellEditor submits them.
 */
import { TableCellStepperNumberField } from "../../numbers/TableCellStepperNumberField.tsx";
import { useCellEditor } from "../store/useCellEditor.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";
import { CellEditor } from "./CellEditor.tsx";
import { createTableCell } from "./createTableCell.tsx";

export interface NumberCellProps extends CellContext {
  /**
   * Shapes only the read-only look; the field being edited gets the bare number.
   */
  formatValue?(number: number): string;
}

export function ReadonlyNumberCell({
  value,
  formatValue = String,
}: Pick<NumberCellProps, "value" | "formatValue">) {
  // The formatter never gets NaN: "45" arrives as 45, while null, "" and "abc" arrive as 0.
  return formatValue(readNumber(value));
}

function EditableNumberCell({ rowKey, column, value }: NumberCellProps) {
  // A missing value opens as 0 too.
  const cell = useCellEditor({ rowKey, columnId: column.id, value: readNumber(value) });
  return (
    <CellEditor cell={cell}>
      <TableCellStepperNumberField
        aria-label={nameColumn(column)}
        autoFocus
        value={Number(cell.cellData)}
        onChange={cell.setCellData}
      />
    </CellEditor>
  );
}

/** Some services send numbers as texts. */
const readNumber = (value: unknown) => Number(value) || 0;

export const NumberCell = createTableCell({ Readonly: ReadonlyNumberCell, Editable: EditableNumberCell });
