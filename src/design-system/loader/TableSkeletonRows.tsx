/*
 * Draws rows of placeholder cells in the given column widths, with an optional checkbox cell
 * before them and an action cell after them.
 */
import clsx from "clsx";
import type { CSSProperties } from "react";
import styles from "./TableSkeletonRows.module.css";

export type TableSkeletonRowsProps = {
  rows?: number;
  /**
   * A number means pixels, a string is any CSS width.
   */
  columnWidths?: readonly CSSProperties["width"][];
  hasCheckbox?: boolean;
  hasAction?: boolean;
};

/** Stands for the rows of a table whose columns are known already. */
export function TableSkeletonRows(props: TableSkeletonRowsProps) {
  // Three widths with checkbox and action make five cells in each row; with none of these, the
  // rows are empty.
  const { rows = 10, columnWidths = [], hasCheckbox, hasAction } = props;
  return (
    <div aria-hidden className={styles.table}>
      {[...Array(rows).keys()].map((row) => (
        <div key={row} className={styles.row}>
          {hasCheckbox && <Cell className={styles.checkbox} />}
          {[...columnWidths.entries()].map(([column, width]) => (
            <Cell key={column} width={width} />
          ))}
          {hasAction && <Cell className={styles.action} />}
        </div>
      ))}
    </div>
  );
}

/**
 * Checkbox and action cells pass no `width`, which leaves theirs to the stylesheet.
 */
function Cell({ className, width }: { className?: string | undefined; width?: CSSProperties["width"] }) {
  return (
    <div className={clsx(styles.cell, className)} style={{ width }}>
      <div className={styles.bar} />
    </div>
  );
}
