/*
 * Turns records and laid out columns into table rows, leaving the content of each cell to
 * `TableDataCell`. It draws all rows at once, with no windowing.
 */
import type { ShownColumn } from "../collection/table/layOutColumns.ts";
import { TableDataCell } from "../collection/table/TableDataCell.tsx";
import styles from "./staticTable.module.css";

/**
 * `items` and `rowKeys` run in parallel: the key at an index belongs to the record at that index,
 * and the number of keys decides how many rows there are. Keys must be unique, since React tells
 * the rows apart by them.
 */
export type StaticTableBodyProps = {
  items: readonly unknown[];
  rowKeys: readonly string[];
  columns: readonly ShownColumn[];
};

/** Draws every row, one below the other. */
export function StaticTableBody({ items, rowKeys, columns }: StaticTableBodyProps) {
  return (
    <tbody className={styles.body}>
      {rowKeys.map((rowKey, rowIndex) => (
        <tr key={rowKey} className={styles.row}>
          {columns.map((column) => (
            <TableDataCell
              key={column.id}
              column={column}
              item={items[rowIndex]}
              rowKey={rowKey}
              rowIndex={rowIndex}
            />
          ))}
        </tr>
      ))}
    </tbody>
  );
}
