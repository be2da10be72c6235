// Widths travel as style variables on the table, in px without a unit: while a column is resized, no cell is drawn.
import type { CSSProperties } from "react";
import type { TableColumn } from "../logic/TableColumn.ts";
import type { ShownColumn } from "./layOutColumns.ts";

export const DEFAULT_COLUMN_WIDTH = 220;
const MIN_WIDTH = 50;
const MAX_WIDTH = 500;

type ColumnSizing = Record<string, number> | null;

export const columnSizeVarName = (id: string) => `--col-${toVarName(id)}-size`;
export const columnWidthCss = (id: string) => `calc(var(${columnSizeVarName(id)}) * 1px)`;

/** How far a pinned column stands from its side of the table. */
const columnInsetVarName = (id: string) => `--col-${toVarName(id)}-inset`;
export const columnInsetCss = (id: string) => `calc(var(${columnInsetVarName(id)}) * 1px)`;

const toVarName = (id: string) => id.replace(/[^\w-]/g, "_");

export const getColumnWidth = (
  { id = "", size = DEFAULT_COLUMN_WIDTH, minSize = MIN_WIDTH, maxSize = MAX_WIDTH }: TableColumn,
  sizing: ColumnSizing,
): number => Math.max(minSize, Math.min(sizing?.[id] ?? size, maxSize));

/** The style of a table's element. */
export function getColumnSizeVars(columns: readonly ShownColumn[], sizing: ColumnSizing): CSSProperties {
  const widths = columns.map(({ definition }) => getColumnWidth(definition, sizing));
  const total = widths.reduce((sum, width) => sum + width, 0);
  const vars: Record<string, number | string> = {};
  let start = 0;
  for (const [index, { id, side }] of columns.entries()) {
    const width = widths[index] ?? 0;
    vars[columnSizeVarName(id)] = width;
    if (side) vars[columnInsetVarName(id)] = side === "left" ? start : total - start - width;
    start += width;
    if (side === "left") vars["--left-width"] = `${start}px`;
  }
  return { ...vars, width: total };
}
