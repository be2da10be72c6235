// The board in px: its cells, and which of them a dragged widget covers.
import { type Direction, toLogicalDirection } from "./GridLayout.ts";

const GAP = 16;
const ROW_HEIGHT = 96;

export type GridContext = ReturnType<typeof createGridContext>;

/** The offsets also take 0 and negative counts, since widgets move by differences. */
export function createGridContext(gridWidth: number, columns: number, isRtl = false) {
  const columnWidth = (gridWidth - (columns - 1) * GAP) / columns;
  const getWidth = (span: number) => Math.min(span, columns) * columnWidth + (span - 1) * GAP;
  const getHeight = (span: number) => span * ROW_HEIGHT + (span - 1) * GAP;
  return {
    getWidth,
    getHeight,
    getColOffset: (count: number) => (getWidth(count) + GAP) * (isRtl ? -1 : 1),
    getRowOffset: (count: number) => getHeight(count) + GAP,
  };
}

export interface Rect {
  left: number;
  right: number;
  top: number;
  bottom: number;
}

const EDGES = ["left", "right", "top", "bottom"] as const;

/** The rectangle snaps to the nearest edges of the cells under it; the cells within those edges collide. */
export function getCollidingRects<Cell extends Rect>(rect: Rect, cells: readonly Cell[]): Cell[] {
  const bounds = { left: Infinity, right: Infinity, top: Infinity, bottom: Infinity };
  for (const cell of cells.filter((candidate) => getIntersectionArea(rect, candidate) > 0)) {
    for (const edge of EDGES) {
      if (Math.abs(cell[edge] - rect[edge]) < Math.abs(bounds[edge] - rect[edge])) bounds[edge] = cell[edge];
    }
  }
  return cells.filter((cell) => isWithin(cell, bounds));
}

function getIntersectionArea(a: Rect, b: Rect): number {
  const width = Math.min(a.right, b.right) - Math.max(a.left, b.left);
  const height = Math.min(a.bottom, b.bottom) - Math.max(a.top, b.top);
  return Math.max(0, width) * Math.max(0, height);
}

const isWithin = (a: Rect, b: Rect) =>
  a.top >= b.top && a.left >= b.left && a.right <= b.right && a.bottom <= b.bottom;

/** Which rectangles lie that way, by which edge the nearest is found, and which edge decides a tie. */
const WAYS = {
  left: { lies: (cell: Rect, from: Rect) => cell.right <= from.left, edge: "left", sign: -1, tie: "top" },
  right: { lies: (cell: Rect, from: Rect) => cell.left >= from.right, edge: "left", sign: 1, tie: "top" },
  up: { lies: (cell: Rect, from: Rect) => cell.bottom <= from.top, edge: "top", sign: -1, tie: "left" },
  down: { lies: (cell: Rect, from: Rect) => cell.top >= from.bottom, edge: "top", sign: 1, tie: "left" },
} as const;

export function getNearestRect<Cell extends Rect>(
  from: Rect,
  cells: readonly Cell[],
  direction: Direction,
  isRtl = false,
): Cell | undefined {
  const { lies, edge, sign, tie } = WAYS[toLogicalDirection(direction, isRtl)];
  const aside = (cell: Rect) => Math.abs(cell[tie] - from[tie]);
  return cells
    .filter((cell) => lies(cell, from))
    .sort((a, b) => sign * (a[edge] - b[edge]) || aside(a) - aside(b))[0];
}
