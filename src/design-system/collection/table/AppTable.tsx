import clsx from "clsx";
import styles from "./AppTable.module.css";
import { DataTable, type DataTableProps } from "./DataTable.tsx";

export interface AppTableProps<Item> extends DataTableProps<Item> {
  removePadding?: boolean;
}

/** The table of a list page, as high as the page leaves room. */
export const AppTable = <Item,>({ removePadding, ...table }: AppTableProps<Item>) => (
  <div className={clsx(styles.frame, removePadding && styles.unpadded)}>
    <DataTable {...table} />
  </div>
);
