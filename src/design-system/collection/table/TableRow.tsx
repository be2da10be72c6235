import clsx from "clsx";
import { memo } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import type { CellContext } from "./ColumnDefinition.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import { TableDataCell } from "./TableDataCell.tsx";
import styles from "./table.module.css";

export interface TableRowProps extends Pick<CellContext, "item" | "rowKey" | "rowIndex"> {
  columns: readonly ShownColumn[];
  /** The first and the last place of the columns in view. Pinned ones are drawn in any case. */
  firstColumn: number;
  lastColumn: number;
  /** In px, for the rows that are not drawn between this one and the one above. */
  gap: number;
  measure(row: HTMLElement | null): void;
  onFocusChange(rowKey: string | undefined): void;
}

/** Drawn again when its record or the columns change, and when it is ticked. */
export const TableRow = memo(function TableRow(props: TableRowProps) {
  const { columns, firstColumn, lastColumn, gap, measure, onFocusChange, ...row } = props;
  const isSelected = useTableState((state) => state.t_rowSelection[row.rowKey] === true);
  return (
    <tr
      ref={measure}
      data-index={row.rowIndex}
      aria-rowindex={row.rowIndex + 2}
      aria-selected={isSelected}
      className={clsx(styles.row, isSelected && styles.selected)}
      style={gap ? { marginTop: gap } : undefined}
      onFocus={() => onFocusChange(row.rowKey)}
      onBlur={() => onFocusChange(undefined)}
    >
      {columns.map((column, index) => {
        if (!column.side && index < firstColumn) {
          return index === firstColumn - 1 && <td key="before" aria-hidden className={styles.before} />;
        }
        if (!column.side && index > lastColumn) {
          return index === lastColumn + 1 && <td key="after" aria-hidden className={styles.after} />;
        }
        return <TableDataCell key={column.id} column={column} {...row} />;
      })}
    </tr>
  );
});
