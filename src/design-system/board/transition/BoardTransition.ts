// A drag, a resizing or an insertion under way, and the layout that its path leads to.
import type { ReactNode } from "react";
import type { LayoutEngine, LayoutShift } from "../engine/LayoutEngine.ts";
import { listSteps } from "../engine/paths.ts";
import { type BoardItemModel, getDefaultColumnSpan, getDefaultRowSpan } from "../grid/BoardItemModel.ts";
import type { Rect } from "../grid/boardGeometry.ts";
import { createPlaceholdersLayout } from "../grid/boardLayouts.ts";
import { type Direction, findItem, type GridLayout, type Position } from "../grid/GridLayout.ts";

export type Operation = "reorder" | "resize" | "insert";

export interface BoardTransition<Data = unknown> {
  operation: Operation;
  interactionType: "pointer" | "keyboard";
  /** As it was at the start; its column count holds until the end. */
  itemsLayout: GridLayout;
  layoutEngine: LayoutEngine;
  /** The edge through which a new widget came in. */
  insertionDirection?: Direction | undefined;
  draggableItem: BoardItemModel<Data>;
  draggableRect: Rect;
  /** A widget of the palette that the keyboard has brought onto the board, and what shows in its place. */
  acquiredItem?: BoardItemModel<Data> | undefined;
  acquiredItemElement?: ReactNode;
  collisionIds: ReadonlySet<string>;
  layoutShift?: LayoutShift | undefined;
  /** Of the top left cell, or of the far corner when resizing. */
  path: readonly Position[];
}

const MOST_STEPS_AT_ONCE = 99;

export const getShownLayout = ({ layoutShift, itemsLayout }: BoardTransition) =>
  layoutShift?.next ?? itemsLayout;

/** Leaves room below the widgets for the one that is being moved. */
export function getTransitionRows(transition: BoardTransition | undefined): number {
  if (transition === undefined) return 0;
  const { operation, itemsLayout, draggableItem } = transition;
  const layout = getShownLayout(transition);
  const item = findItem(layout, draggableItem.id);
  if (operation === "resize") return Math.max(layout.rows, item ? item.y + item.height + 1 : 0);
  return Math.max(layout.rows, itemsLayout.rows + (item?.height ?? getDefaultRowSpan(draggableItem)));
}

/** The point of the path for these placeholders; undefined where the board shows none of them. */
export function findAnchor(
  transition: BoardTransition,
  collisionIds: readonly string[],
): Position | undefined {
  const { items } = createPlaceholdersLayout(getTransitionRows(transition), transition.itemsLayout.columns);
  const cells = items.filter(({ id }) => collisionIds.includes(id));
  if (cells.length === 0) return undefined;
  const [columns, rows] = [cells.map(({ x }) => x), cells.map(({ y }) => y)];
  return transition.operation === "resize"
    ? { x: Math.max(...columns) + 1, y: Math.max(...rows) + 1 }
    : { x: Math.min(...columns), y: Math.min(...rows) };
}

export function appendPath(path: readonly Position[], target: Position): Position[] {
  const last = path.at(-1);
  if (last === undefined) return [target];
  const steps = listSteps(last, target);
  if (steps.length > MOST_STEPS_AT_ONCE) throw new Error("Invariant violation: infinite loop in appendPath.");
  return [...path, ...steps];
}

/** A pointer that travelled left came in through the right edge. */
export function getInsertionDirection({ x, y }: Position): Direction {
  if (x !== 0) return x < 0 ? "right" : "left";
  if (y !== 0) return y < 0 ? "down" : "up";
  return "right";
}

export function solveTransitionPath(
  transition: BoardTransition,
  path: readonly Position[],
  direction: Direction = "right",
): LayoutShift | undefined {
  if (path.length === 0) return undefined;
  const { operation, layoutEngine, draggableItem, itemsLayout } = transition;
  const itemId = draggableItem.id;
  if (operation === "resize") return layoutEngine.resize({ itemId, path });
  if (operation === "reorder") return layoutEngine.move({ itemId, path });
  // A new widget enters where it last crossed its edge, and pushes the others aside from there.
  const lastRow = getTransitionRows(transition) - 1;
  const entry = path.findLastIndex(
    ({ x, y }) =>
      ({ left: x === 0, right: x === itemsLayout.columns - 1, up: y === 0, down: y === lastRow })[direction],
  );
  return layoutEngine.insert({
    itemId,
    width: getDefaultColumnSpan(draggableItem, itemsLayout.columns),
    height: getDefaultRowSpan(draggableItem),
    path: entry === -1 ? path.slice(-1) : path.slice(entry),
  });
}
