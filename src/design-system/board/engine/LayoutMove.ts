import type { Direction, GridLayoutItem, Position } from "../grid/GridLayout.ts";

/** "MOVE" is a step of the person's own widget; "OVERLAP" pushes another aside, and "FLOAT" lets one rise. */
export type LayoutMoveType = "MOVE" | "OVERLAP" | "FLOAT" | "INSERT" | "REMOVE" | "RESIZE";

/** Holds the item's cells after the move. */
export interface LayoutMove extends Position {
  type: LayoutMoveType;
  itemId: string;
  width: number;
  height: number;
  direction: Direction;
  /** The change of place, or of size for "RESIZE". */
  distanceX: number;
  distanceY: number;
  score: number;
}

/** For "RESIZE", `to` is the new width and height. */
export function createLayoutMove(
  type: LayoutMoveType,
  item: GridLayoutItem,
  to: Position,
  score = 0,
): LayoutMove {
  const { id: itemId, x, y, width, height } = item;
  const isResize = type === "RESIZE";
  const cells = isResize ? { x, y, width: to.x, height: to.y } : { x: to.x, y: to.y, width, height };
  const distanceX = to.x - (isResize ? width : x);
  const distanceY = to.y - (isResize ? height : y);
  return {
    type,
    itemId,
    ...cells,
    direction: directionOf(distanceX, distanceY),
    distanceX,
    distanceY,
    score,
  };
}

function directionOf(distanceX: number, distanceY: number): Direction {
  if (distanceX !== 0) return distanceX > 0 ? "right" : "left";
  return distanceY < 0 ? "up" : "down";
}

export const toItem = ({ itemId, x, y, width, height }: LayoutMove): GridLayoutItem => ({
  id: itemId,
  x,
  y,
  width,
  height,
});

export const OPPOSITE = { left: "right", right: "left", up: "down", down: "up" } as const;

/** How far the item reaches that way: the further, the larger. */
export function reachOf({ x, y, width, height }: Omit<GridLayoutItem, "id">, direction: Direction): number {
  return { left: -x, right: x + width, up: -y, down: y + height }[direction];
}
