import { useMemo } from "react";
import { OwnStoreTable, type OwnStoreTableProps } from "./OwnStoreTable.tsx";
import styles from "./simpleTables.module.css";

export interface EmbeddedTableProps<Item> extends OwnStoreTableProps<Item> {
  /** The most records to show. */
  limit?: number;
}

/** A table inside the section of a page. */
export function EmbeddedTable<Item>({ limit, data, ...table }: EmbeddedTableProps<Item>) {
  const shown = useMemo(() => (limit ? data.slice(0, limit) : data), [data, limit]);
  return (
    <div className={styles.section}>
      <OwnStoreTable {...table} data={shown} />
    </div>
  );
}
