import type { ReactNode } from "react";
import type { TableColumn } from "../logic/TableColumn.ts";

/** What a cell is drawn with. Cells are components: they may use hooks. */
export interface CellContext<Item = unknown> {
  item: Item;
  /** What the column is sorted by. */
  value: unknown;
  rowKey: string;
  /** Where the table shows the record now. */
  rowIndex: number;
  column: ColumnDefinition<Item>;
}

/** How pages describe a column of a table. */
export interface ColumnDefinition<Item = unknown> extends TableColumn<Item> {
  id: string;
  /** A text also names the column in menus and settings. */
  header?: string | (() => ReactNode);
  cell?(context: CellContext<Item>): ReactNode;
  /** False where an order by this column would say nothing. */
  enableSorting?: boolean;
}
