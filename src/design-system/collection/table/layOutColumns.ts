import { completeColumnOrder } from "../logic/columnOrder.ts";
import type { ColumnPinning } from "../store/TableState.ts";
import { BUILT_IN_COLUMN, isBuiltInColumn } from "./BUILT_IN_COLUMN.ts";
import type { ColumnDefinition } from "./ColumnDefinition.ts";

export interface ShownColumn<Item = unknown> {
  id: string;
  /** Among the columns shown, from 1 at the left. */
  place: number;
  definition: ColumnDefinition<Item>;
  /** Stays in view at this side while the others scroll under it. */
  side?: "left" | "right";
  /** The innermost pinned column of its side, which draws the line to the others. */
  isEdge?: boolean;
}

interface ColumnChoices<Item> {
  columns: readonly ColumnDefinition<Item>[];
  order?: readonly string[] | null;
  visibility?: Record<string, boolean> | null;
  pinning: ColumnPinning;
}

/** The columns that a table shows, from left to right. Pinned ones keep their order among themselves. */
export function layOutColumns<Item>(choices: ColumnChoices<Item>): ShownColumn<Item>[] {
  const { columns, order = null, visibility, pinning } = choices;
  const ids = columns.map(({ id }) => id);
  const ownIds = ids.filter((id) => !isBuiltInColumn(id));
  const wanted = [BUILT_IN_COLUMN.SELECT, ...completeColumnOrder(order, ownIds), BUILT_IN_COLUMN.ACTION];

  const left: PlacedColumn<Item>[] = [];
  const free: PlacedColumn<Item>[] = [];
  const right: PlacedColumn<Item>[] = [];
  for (const id of new Set(wanted)) {
    const definition = columns[ids.indexOf(id)];
    if (!definition || visibility?.[id] === false) continue;
    if (pinning.left.includes(id)) left.push({ id, definition, side: "left" });
    else if (pinning.right.includes(id)) right.push({ id, definition, side: "right" });
    else free.push({ id, definition });
  }
  for (const edge of [left.at(-1), right[0]]) {
    if (edge && !isBuiltInColumn(edge.id)) edge.isEdge = true;
  }
  return [...left, ...free, ...right].map((column, index) => ({ ...column, place: index + 1 }));
}

type PlacedColumn<Item> = Omit<ShownColumn<Item>, "place">;
