import { ToggleButton } from "../../choices/ToggleButton.tsx";
import { useTableStoreContext } from "../store/TableStoreContext.ts";
import { useTableCellEditing } from "../store/useTableCellEditing.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";

/** Turns at once, and back when that could not be saved. */
export const ToggleCell = (context: CellContext) =>
  context.column.meta?.isEditable ? <EditableToggleCell {...context} /> : <ReadonlyToggleCell {...context} />;

export const ReadonlyToggleCell = ({ value, column }: Pick<CellContext, "value" | "column">) => (
  <ToggleButton aria-label={nameColumn(column)} isDisabled isSelected={value === true} />
);

function EditableToggleCell({ rowKey, column, value }: CellContext) {
  const { store } = useTableStoreContext();
  const { cellStatus, unsavedCellData } = useTableCellEditing({ rowKey, columnId: column.id });
  const isSelected = cellStatus === "submitting" || cellStatus === "success" ? unsavedCellData : value;
  return (
    <ToggleButton
      aria-label={nameColumn(column)}
      isSelected={isSelected === true}
      onChange={(cellData) =>
        void store.getState().t_onCellDataSubmit({ rowKey, columnId: column.id, cellData })
      }
    />
  );
}
