// What the engine's moves mean for the screen, and for the list of widgets.
import type { ItemsChangeEvent, ItemTransform } from "../boardContexts.ts";
import type { LayoutShift } from "../engine/LayoutEngine.ts";
import type { LayoutMove, LayoutMoveType } from "../engine/LayoutMove.ts";
import type { BoardItemModel } from "../grid/BoardItemModel.ts";
import type { GridContext } from "../grid/boardGeometry.ts";
import { applyLayoutToItems } from "../grid/boardLayouts.ts";
import { findItem, type GridLayout } from "../grid/GridLayout.ts";

/**
 * Offsets count from the item's cell in `layout`, not from its previous move, so a later move
 * simply overwrites an earlier one. An item at x 2 that goes to 3 and then to 4 ends with the
 * offset of 2 columns.
 */
export function getItemTransforms(layout: GridLayout, moves: readonly LayoutMove[], grid: GridContext) {
  const transforms = new Map<string, ItemTransform>();
  for (const move of moves) {
    const cell = findItem(layout, move.itemId);
    // An item that `layout` doesn't hold, such as a newly inserted one, gets no transform unless
    // it is removed.
    if (move.type === "REMOVE") transforms.set(move.itemId, { type: "remove" });
    else if (cell !== undefined) {
      transforms.set(move.itemId, {
        type: "move",
        x: grid.getColOffset(move.x - cell.x),
        y: grid.getRowOffset(move.y - cell.y),
        width: grid.getWidth(move.width),
        height: grid.getHeight(move.height),
      });
    }
  }
  return transforms;
}

/** Takes the items in the reading order in which they were shown. */
export function createItemsChangeEvent<Data>(
  items: readonly BoardItemModel<Data>[],
  { moves, next }: LayoutShift,
): ItemsChangeEvent<Data> {
  // The first match is enough: apart from "OVERLAP" and "FLOAT", the moves of a shift all belong
  // to the one widget being worked on.
  const idOf = (type: LayoutMoveType) => moves.find((move) => move.type === type)?.itemId;
  const changed = applyLayoutToItems(items, next, idOf("RESIZE") ?? idOf("INSERT"));
  // Without a move of that type the id is undefined and nothing is found. A removed item has to be
  // looked up in the old list.
  const find = (type: LayoutMoveType, list: typeof items = changed) =>
    list.find(({ id }) => id === idOf(type));
  // An inserted widget goes on along its path with "MOVE" steps, so it would otherwise be reported
  // as moved too.
  const addedItem = find("INSERT");
  return {
    detail: {
      items: changed,
      addedItem,
      removedItem: find("REMOVE", items),
      resizedItem: find("RESIZE"),
      movedItem: addedItem ? undefined : find("MOVE"),
    },
  };
}
