import clsx from "clsx";
import { OwnStoreTable, type OwnStoreTableProps } from "./OwnStoreTable.tsx";
import styles from "./simpleTables.module.css";

export interface StandaloneTableProps<Item> extends OwnStoreTableProps<Item> {
  removePadding?: boolean;
}

/** The table of a report, as high as the page leaves room. */
export const StandaloneTable = <Item,>({ removePadding, ...table }: StandaloneTableProps<Item>) => (
  <div className={clsx(styles.page, !removePadding && styles.padded)}>
    <OwnStoreTable {...table} />
  </div>
);
