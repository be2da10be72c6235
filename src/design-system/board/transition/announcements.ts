// What a screen reader hears of the board.
import type { TFunction } from "i18next";
import type { BoardItemModel } from "../grid/BoardItemModel.ts";
import { findItem, type GridLayoutItem } from "../grid/GridLayout.ts";
import type { BoardTransition, Operation } from "./BoardTransition.ts";

/**
 * Tells what happened to one item, apart from any language; getAnnouncementText turns it into
 * words later. Cells in the placement count from 0, as they do in the layout.
 */
export type Announcement<Data = unknown> = { item: BoardItemModel<Data> } & (
  | { type: "dnd-started" | "dnd-committed" | "dnd-discarded"; operation: Operation }
  | { type: "dnd-action"; operation: Operation; placement: Omit<GridLayoutItem, "id"> }
  | { type: "item-removed" }
);

const TEXTS = {
  "dnd-started": {
    reorder: "BoardDraggingWidget",
    resize: "BoardResizingWidget",
    insert: "BoardAddingWidget",
  },
  "dnd-action": {
    reorder: "BoardWidgetMovedTo",
    resize: "BoardWidgetResizedTo",
    insert: "BoardWidgetInsertedAt",
  },
  "dnd-committed": { reorder: "BoardWidgetMoved", resize: "BoardWidgetResized", insert: "BoardWidgetAdded" },
  "dnd-discarded": {
    reorder: "BoardMoveCancelled",
    resize: "BoardResizeCancelled",
    insert: "BoardAddCancelled",
  },
} as const;

/**
 * Without a layout shift there is nothing to say, as while the pointer has left the board.
 */
export function announceAction<Data>(transition: BoardTransition<Data>): Announcement<Data> | undefined {
  const { layoutShift, itemsLayout, draggableItem: item, operation } = transition;
  if (layoutShift === undefined) return undefined;
  // A path of several steps can move the item more than once, so its last move tells where it is
  // now. An item without a move is still at its place in the starting layout; one found in neither
  // gives no announcement.
  const cells =
    layoutShift.moves.findLast(({ itemId }) => itemId === item.id) ?? findItem(itemsLayout, item.id);
  if (cells === undefined) return undefined;
  const { x, y, width, height } = cells;
  return { type: "dnd-action", item, operation, placement: { x, y, width, height } };
}

export function getAnnouncementText(
  announcement: Announcement<{ title?: string | undefined }> | undefined,
  t: TFunction,
): string {
  if (announcement === undefined) return "";
  // The fallback is itself a key, so a widget without a title is called by the translated word for
  // a widget.
  const title = t(announcement.item.data.title ?? "Widget");
  if (announcement.type === "item-removed") return t("BoardWidgetRemoved", { title });
  const key = TEXTS[announcement.type][announcement.operation];
  if (announcement.type !== "dnd-action") return t(key);
  const { x, y, width, height } = announcement.placement;
  // People count from 1: a placement with x 4 and y 0 is heard as row 1, column 5. Width and
  // height are counts already and stay as they are.
  return t(key, { title, row: y + 1, column: x + 1, width, height });
}
