import type { ReactNode } from "react";
import { useTableCellEditing } from "../store/useTableCellEditing.ts";
import type { CellContext } from "../table/ColumnDefinition.ts";
import { CellStatus } from "./CellStatus.tsx";
import { FullCell } from "./FullCell.tsx";

type CellRenderer<Context> = (context: Context) => ReactNode;

interface CellForms<Context> {
  Readonly: CellRenderer<Context>;
  /** Fills the cell, saves through the table's store and closes itself. */
  Editable: CellRenderer<Context>;
}

/** A cell that shows its value until somebody opens it, if its column can be edited. */
export const createTableCell =
  <Context extends CellContext>(forms: CellForms<Context>): CellRenderer<Context> =>
  (context) =>
    context.column.meta?.isEditable ? (
      <EditableCell {...forms} context={context} />
    ) : (
      <forms.Readonly {...context} />
    );

function EditableCell<Context extends CellContext>(props: CellForms<Context> & { context: Context }) {
  const { context, Readonly, Editable } = props;
  const cell = useTableCellEditing({ rowKey: context.rowKey, columnId: context.column.id });
  return (
    <>
      {cell.isEditing ? (
        <FullCell>
          <Editable {...context} />
        </FullCell>
      ) : (
        <Readonly {...context} value={cell.unsavedCellData ?? context.value} />
      )}
      {cell.cellStatus && <CellStatus status={cell.cellStatus} errorMessage={cell.cellErrorMessage} />}
    </>
  );
}
