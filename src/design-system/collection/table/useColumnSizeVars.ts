import { useMemo } from "react";
import { useTableState } from "../store/TableStoreContext.ts";
import { getColumnSizeVars } from "./columnWidths.ts";
import type { ShownColumn } from "./layOutColumns.ts";

/** The widths that the person chose, for the style of the table's element. */
export function useColumnSizeVars(columns: readonly ShownColumn[]) {
  const sizing = useTableState((state) => state.t_columnSizing);
  return useMemo(() => getColumnSizeVars(columns, sizing), [columns, sizing]);
}
