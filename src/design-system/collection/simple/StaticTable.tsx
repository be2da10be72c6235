/*
 * Draws given records as a plain table without a store: the columns are numbered in the order of
 * their definition, header and body share that list, and the widths are set once on the table
 * around both.
 */
import { type CSSProperties, type ReactNode, useMemo } from "react";
import { REACHABLE } from "../../behaviour/REACHABLE.ts";
import { StaticTableBody } from "../../tables/StaticTableBody.tsx";
import { StyledTable } from "../../tables/StyledTable.tsx";
import type { GetItemKey } from "../logic/itemKeys.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { getColumnSizeVars } from "../table/columnWidths.ts";
import { TableHeader } from "../table/header/TableHeader.tsx";
import { NoItems } from "../table/NoItems.tsx";
import { placeColumns } from "./placeColumns.ts";
import styles from "./simpleTables.module.css";

export interface StaticTableProps<Item> {
  columns: readonly ColumnDefinition<Item>[];
  data: readonly Item[];
  getItemKey: GetItemKey<Item>;
  emptyState?: ReactNode;
  /** Of the box in which the table scrolls. */
  tableStyle?: CSSProperties;
}

/** A few records to read, in the order in which they are given. */
export function StaticTable<Item>(props: StaticTableProps<Item>) {
  const { columns, data, getItemKey, emptyState = <NoItems />, tableStyle } = props;
  // Callers that build their columns anew with each drawing get no reuse from this memo.
  const placed = useMemo(() => placeColumns(columns), [columns]);
  // No sizes are handed over and the header gets no resize handler, unlike in FieldArrayTable.
  // With no data the header stays, and the empty state follows it inside the same scrolling box.
  return (
    <div {...REACHABLE} className={styles.scroller} style={tableStyle}>
      <StyledTable style={getColumnSizeVars(placed, null)}>
        <TableHeader columns={placed} />
        <StaticTableBody items={data} rowKeys={data.map(getItemKey)} columns={placed} />
      </StyledTable>
      {data.length === 0 && emptyState}
    </div>
  );
}
