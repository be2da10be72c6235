/*
 * Draws the head of a table: a row of group names where there are any, then one header for each
 * column. Widths changed by the resizers and by the header keys both go through `resize` into the
 * table's store, while moves are handed to the caller. Being memoised, it skips a parent's render
 * only while `columns` and `onMove` keep their identity.
 */
import clsx from "clsx";
import { memo } from "react";
import type { ColumnDrag } from "../../store/TableState.ts";
import { useTableState } from "../../store/TableStoreContext.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import { ColumnHeader } from "./ColumnHeader.tsx";
import type { ResizeColumn } from "./ColumnResizer.tsx";
import { GroupHeaderRow } from "./GroupHeaderRow.tsx";
import styles from "./header.module.css";
import { isMovable } from "./isMovable.ts";
import { StaticColumnHeader } from "./StaticColumnHeader.tsx";
import { useHeaderKeys } from "./useHeaderKeys.ts";

export interface DataTableHeaderProps {
  columns: readonly ShownColumn[];
  onMove(drag: ColumnDrag): void;
  /** No header can be opened. */
  simple?: boolean;
  borderTop?: boolean;
}

/** Stays at the top of the table, and is not drawn again while a column is resized. */
export const DataTableHeader = memo(function DataTableHeader(props: DataTableHeaderProps) {
  const { columns, onMove, simple, borderTop = true } = props;
  const setSizing = useTableState((state) => state.t_onColumnSizingChange);
  // Without a width the column's entry is dropped: from { a: 100, b: 200 }, resize("a") leaves {
  // b: 200 }, and resize("a", 150) gives { a: 150, b: 200 }.
  const resize: ResizeColumn = (id, width) =>
    setSizing(({ [id]: _, ...others }) => (width === undefined ? others : { ...others, [id]: width }));
  const keys = useHeaderKeys({ columns, onMove, onResize: resize });
  return (
    <thead className={clsx(styles.header, borderTop && styles.borderTop)}>
      <GroupHeaderRow columns={columns} />
      <tr aria-rowindex={1} className={styles.row} {...keys}>
        {columns.map((column) => {
          // A static header still gets `resize`.
          const Header = !simple && isMovable(column) ? ColumnHeader : StaticColumnHeader;
          return <Header key={column.id} column={column} onResize={resize} />;
        })}
      </tr>
    </thead>
  );
});
