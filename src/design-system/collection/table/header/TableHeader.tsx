/*
 * Draws a table's head with static headers only, below the group names if there are any.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import type { ShownColumn } from "../layOutColumns.ts";
import type { ResizeColumn } from "./ColumnResizer.tsx";
import { GroupHeaderRow } from "./GroupHeaderRow.tsx";
import styles from "./header.module.css";
import { StaticColumnHeader } from "./StaticColumnHeader.tsx";

export interface TableHeaderProps {
  columns: readonly ShownColumn[];
  /**
   * Left out, no header gets a resizer.
   */
  onResize?: ResizeColumn;
  /**
   * Placed inside the `thead` after the row of headers, so it has to consist of table rows.
   */
  children?: ReactNode;
}

/** Headers that only name their columns. */
export const TableHeader = ({ columns, onResize, children }: TableHeaderProps) => (
  <thead className={clsx(styles.header, styles.borderTop)}>
    <GroupHeaderRow columns={columns} />
    <tr aria-rowindex={1} className={styles.row}>
      {columns.map((column) => (
        <StaticColumnHeader key={column.id} column={column} onResize={onResize} />
      ))}
    </tr>
    {children}
  </thead>
);
