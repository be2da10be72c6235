import { isBuiltInColumn } from "../BUILT_IN_COLUMN.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import { ColumnResizer, type ResizeColumn } from "./ColumnResizer.tsx";
import { HeaderLabel } from "./HeaderLabel.tsx";
import styles from "./header.module.css";
import { TableHeaderCell } from "./TableHeaderCell.tsx";

export interface StaticColumnHeaderProps {
  column: ShownColumn;
  /** Without it the column keeps its width. */
  onResize?: ResizeColumn;
}

/** A header that can neither be moved nor opened. */
export const StaticColumnHeader = ({ column, onResize }: StaticColumnHeaderProps) => (
  <TableHeaderCell column={column} className={styles.static}>
    <HeaderLabel column={column.definition} />
    {onResize && !isBuiltInColumn(column.id) && <ColumnResizer column={column} onResize={onResize} />}
  </TableHeaderCell>
);
