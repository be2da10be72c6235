/*
 * Puts a DataTable into a CollectionFrame and fills the frame's columns, record count and paging
 * flag from the table's own props.
 */
import clsx from "clsx";
import styles from "./AppTable.module.css";
import { CollectionFrame } from "./CollectionFrame.tsx";
import { DataTable, type DataTableProps } from "./DataTable.tsx";

export interface AppTableProps<Item> extends DataTableProps<Item> {
  /**
   * Drops the padded class from the frame; without it the table is padded.
   */
  removePadding?: boolean;
}

/** The table of a list page. */
export const AppTable = <Item,>({ removePadding, ...table }: AppTableProps<Item>) => (
  <CollectionFrame
    className={clsx(!removePadding && styles.padded)}
    columns={table.columns}
    loadedCount={table.data.length}
    hasNextPage={table.hasNextPage}
  >
    <DataTable {...table} />
  </CollectionFrame>
);
