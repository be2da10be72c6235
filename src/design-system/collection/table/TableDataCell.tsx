/*
 * Draws one body cell: the shown column gives its place and pinned style, and the column's
 * definition gives its content and value. The cell can take focus from code or a click, but is no
 * tab stop.
 */
import clsx from "clsx";
import { readColumnValue } from "../logic/readColumnValue.ts";
import type { CellContext } from "./ColumnDefinition.ts";
import { getPinnedColumnStyle } from "./getPinnedColumnStyle.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import styles from "./table.module.css";

export interface TableDataCellProps extends Pick<CellContext, "item" | "rowKey" | "rowIndex"> {
  column: ShownColumn;
}

export function TableDataCell({ column, ...row }: TableDataCellProps) {
  const { definition } = column;
  const { className, style } = getPinnedColumnStyle(column);
  // The capital letter makes JSX treat it as a component, not as an HTML tag. A definition without
  // one leaves the cell empty.
  const Cell = definition.cell;
  return (
    <td
      tabIndex={-1}
      aria-colindex={column.place}
      className={clsx(
        styles.cell,
        definition.meta?.centeredHeader && styles.centered,
        definition.meta?.isEditable && styles.openable,
        className,
      )}
      style={style}
    >
      {Cell && (
        <Cell {...row} column={definition} value={readColumnValue(definition, row.item, row.rowIndex)} />
      )}
    </td>
  );
}
