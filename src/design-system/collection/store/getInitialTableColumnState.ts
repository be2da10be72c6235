/*
 * Derives a table's first order, widths and visibility from its column definitions. A width is
 * `size`, or else 200 cut down to `maxSize`, so a `maxSize` of 150 gives 150.
 */
import type { TableColumn } from "../logic/TableColumn.ts";
import type { TableStoreProps } from "./TableState.ts";

const DEFAULT_WIDTH = 200;

/** Columns as they are defined: in their order, at their widths, all shown. */
export function getInitialTableColumnState<Item>({ columnDef }: { columnDef: readonly TableColumn<Item>[] }) {
  // A column without an id becomes an empty array, which `flatMap` drops.
  const ids = columnDef.flatMap(({ id }) => id ?? []);
  return {
    t_initColumnOrder: ids,
    t_initColumnSizing: Object.fromEntries(
      columnDef.map(({ id = "", size, maxSize = DEFAULT_WIDTH }) => [
        id,
        size ?? Math.min(DEFAULT_WIDTH, maxSize),
      ]),
    ),
    t_initColumnVisibility: Object.fromEntries(ids.map((id) => [id, true])),
  } satisfies TableStoreProps;
}
