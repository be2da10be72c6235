import { createContext } from "react";
import type { ColumnDefinition } from "./ColumnDefinition.ts";

interface TableContent {
  rowKeys: readonly string[];
  /** Those of the page, shown or not. */
  columns: readonly ColumnDefinition[];
}

/** For the headers that work on the whole table. */
export const TableContentContext = createContext<TableContent>({ rowKeys: [], columns: [] });
