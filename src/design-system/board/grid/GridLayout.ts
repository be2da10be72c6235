// The board in cells, counted from 0.

export interface Position {
  x: number;
  y: number;
}

/** Covers `width` columns from x on, and `height` rows from y on. */
export interface GridLayoutItem extends Position {
  id: string;
  width: number;
  height: number;
}

export interface GridLayout {
  items: readonly GridLayoutItem[];
  columns: number;
  rows: number;
}

export type Direction = "left" | "right" | "up" | "down";

export const inReadingOrder = (items: readonly GridLayoutItem[]) =>
  items.toSorted((a, b) => a.y - b.y || a.x - b.x);

export const bottomUp = (items: readonly GridLayoutItem[]) =>
  items.toSorted((a, b) => b.y - a.y || b.x - a.x);

export const findItem = (layout: GridLayout, id: string) => layout.items.find((item) => item.id === id);

/** An item never intersects itself. */
export const intersect = (a: GridLayoutItem, b: GridLayoutItem) =>
  a.id !== b.id && a.x < b.x + b.width && b.x < a.x + a.width && a.y < b.y + b.height && b.y < a.y + a.height;

/** Columns count from the right edge where the board runs from right to left. */
export function toLogicalDirection(direction: Direction, isRtl: boolean): Direction {
  if (!isRtl) return direction;
  return direction === "left" ? "right" : direction === "right" ? "left" : direction;
}
