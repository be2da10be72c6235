// The operation under way on a board, from its start by pointer or key to its end.
import type { ReactNode } from "react";
import { getLogicalBoundingRect } from "../../behaviour/logicalGeometry.ts";
import { LayoutEngine, type LayoutShift } from "../engine/LayoutEngine.ts";
import {
  type BoardItemModel,
  getDefaultColumnSpan,
  getDefaultRowSpan,
  getMinColumnSpan,
  getMinRowSpan,
} from "../grid/BoardItemModel.ts";
import type { Rect } from "../grid/boardGeometry.ts";
import {
  type Direction,
  findItem,
  type GridLayout,
  type Position,
  toLogicalDirection,
} from "../grid/GridLayout.ts";
import { type Announcement, announceAction } from "./announcements.ts";
import {
  appendPath,
  type BoardTransition,
  findAnchor,
  getInsertionDirection,
  getShownLayout,
  solveTransitionPath,
} from "./BoardTransition.ts";

/**
 * What is under way, if anything: the reducer sets either a transition or a removal, not both, and
 * the empty object means rest. The announcement belongs to the latest change; pointer updates
 * leave it out, so that a drag is not read out cell by cell.
 */
export interface BoardState<Data> {
  transition?: BoardTransition<Data>;
  removeTransition?: {
    items: readonly BoardItemModel<Data>[];
    removedItem: BoardItemModel<Data>;
    layoutShift: LayoutShift;
  };
  announcement?: Announcement<Data> | undefined;
}

/**
 * The cells under the pointer serve only to find the first anchor; the new transition begins with
 * an empty set of them.
 */
type Start<Data> = Pick<
  BoardTransition<Data>,
  "operation" | "interactionType" | "itemsLayout" | "draggableItem" | "draggableRect"
> & { collisionIds: readonly string[] };

/**
 * The offset matters only while no insertion direction is settled.
 */
interface PointerUpdate {
  collisionIds: readonly string[];
  positionOffset: Position;
  draggableRect: Rect;
}

/**
 * The element is measured to learn from which side the widget comes in; the position is a cell of
 * the board.
 */
interface Acquisition {
  position: Position;
  layoutElement: HTMLElement;
  acquiredItemElement: ReactNode;
}

export type BoardAction<Data> =
  | ({ type: "init" } & Start<Data>)
  | {
      type: "init-remove";
      items: readonly BoardItemModel<Data>[];
      removedItem: BoardItemModel<Data>;
      itemsLayout: GridLayout;
    }
  | { type: "submit" | "discard" }
  | ({ type: "update-with-pointer" } & PointerUpdate)
  | { type: "update-with-keyboard"; direction: Direction }
  | ({ type: "acquire-item" } & Acquisition);

/**
 * The reading direction is asked for at each key press, so a change of it needs no new reducer. An
 * update or acquisition that arrives with nothing under way gives the empty state instead of
 * failing.
 */
export function createBoardReducer<Data>({ isRtl }: { isRtl: () => boolean }) {
  return (state: BoardState<Data>, action: BoardAction<Data>): BoardState<Data> => {
    const { transition } = state;
    switch (action.type) {
      case "init":
        return start(action);
      case "init-remove": {
        const { items, removedItem, itemsLayout } = action;
        // The shift without the item is worked out at once, but the removal is announced only on
        // submit.
        return {
          removeTransition: {
            items,
            removedItem,
            layoutShift: new LayoutEngine(itemsLayout).remove(removedItem.id),
          },
        };
      }
      case "update-with-pointer":
        return transition ? unlessImpossible(state, () => followPointer(transition, action)) : {};
      case "update-with-keyboard": {
        // Must come before the step, because STEPS knows columns alone: from here on, "right"
        // means one column more.
        const direction = toLogicalDirection(action.direction, isRtl());
        return transition ? unlessImpossible(state, () => followKey(transition, direction)) : {};
      }
      case "acquire-item":
        return transition ? acquire(transition, action) : {};
      default:
        return end(state, action.type);
    }
  };
}

/**
 * Sets up the transition and its first anchor. An item that is not in the layout comes from
 * outside: its path stays empty and nothing is announced until it is acquired.
 */
function start<Data>(given: Start<Data>): BoardState<Data> {
  const { operation, interactionType, itemsLayout, draggableItem, draggableRect } = given;
  const transition: BoardTransition<Data> = {
    operation,
    interactionType,
    itemsLayout,
    draggableItem,
    draggableRect,
    layoutEngine: new LayoutEngine(itemsLayout),
    collisionIds: new Set(),
    path: [],
  };
  const item = findItem(itemsLayout, draggableItem.id);
  if (item === undefined) return { transition };
  const { x, y, width, height } = item;
  // A resize follows the corner just past the item's last cell, other operations its first cell.
  // For x 0, y 0, width 4 and height 2 that is 4, 2 or 0, 0.
  const ownAnchor = operation === "resize" ? { x: x + width, y: y + height } : { x, y };
  const anchor = interactionType === "pointer" ? findAnchor(transition, given.collisionIds) : undefined;
  return {
    transition: { ...transition, path: [anchor ?? ownAnchor] },
    announcement: { type: "dnd-started", item: draggableItem, operation },
  };
}

/**
 * Drops the operation and leaves only its announcement, if it has one. The new layout is not
 * handed out here, so it has to be read from the state before the submit.
 */
function end<Data>(
  { transition, removeTransition }: BoardState<Data>,
  how: "submit" | "discard",
): BoardState<Data> {
  if (removeTransition !== undefined) {
    // A removal can only be submitted; a discard here is a mistake of the caller and throws.
    if (how === "discard") throw new Error("Invariant violation: can't discard remove transition.");
    return { announcement: { type: "item-removed", item: removeTransition.removedItem } };
  }
  if (transition === undefined) return {};
  const { draggableItem: item, operation, acquiredItem, itemsLayout, layoutShift } = transition;
  // An item from outside that was not acquired ends without a word, even on submit.
  if (acquiredItem === undefined && findItem(itemsLayout, item.id) === undefined) return {};
  // A missing shift also fails this test, since undefined is not 0. A submit therefore counts as
  // discarded both when widgets are in conflict and when nothing was shifted or the widget is off
  // the board.
  const isCommitted = how === "submit" && layoutShift?.conflicts.length === 0;
  return { announcement: { type: isCommitted ? "dnd-committed" : "dnd-discarded", item, operation } };
}

/** The engine refuses a step off the board by throwing. Such a step changes nothing. */
function unlessImpossible<Data>(
  state: BoardState<Data>,
  step: () => BoardState<Data> | undefined,
): BoardState<Data> {
  // Two kinds of refusal meet here: a step that returns undefined and one that throws. Both give
  // back the same state object, so a step must not alter the old transition before it fails.
  try {
    return step() ?? state;
  } catch {
    return state;
  }
}

/**
 * Works out the anchor from the cells under the widget and solves the path again with it. The
 * result carries no announcement.
 */
function followPointer<Data>(transition: BoardTransition<Data>, update: PointerUpdate): BoardState<Data> {
  const { collisionIds, positionOffset, draggableRect } = update;
  const { draggableItem, itemsLayout, operation } = transition;
  const item = findItem(getShownLayout(transition), draggableItem.id);
  const width = item?.width ?? getDefaultColumnSpan(draggableItem, itemsLayout.columns);
  const height = item?.height ?? getDefaultRowSpan(draggableItem);
  // A widget of 4 by 2 must cover at least eight cells; with six it is partly off the board. A
  // resize is exempt from the count.
  const isOverBoard = operation === "resize" || collisionIds.length >= width * height;
  const anchor = isOverBoard ? findAnchor(transition, collisionIds) : undefined;
  if (anchor === undefined) {
    // Takes back the shift, so a submit out here commits nothing. The path is kept and goes on
    // from its last anchor when the widget returns, while the insertion direction is found anew.
    const away = { collisionIds: new Set<string>(), layoutShift: undefined, insertionDirection: undefined };
    return { transition: { ...transition, draggableRect, ...away } };
  }
  const path = appendPath(transition.path, anchor);
  // Settled by the first update over the board and kept until the widget leaves it, so later
  // movements do not change it.
  const insertionDirection = transition.insertionDirection ?? getInsertionDirection(positionOffset);
  const layoutShift = solveTransitionPath(transition, path, insertionDirection);
  return {
    transition: {
      ...transition,
      draggableRect,
      collisionIds: new Set(collisionIds),
      layoutShift,
      path,
      insertionDirection,
    },
  };
}

/**
 * Columns, then rows; rows count downwards.
 */
const STEPS = { left: [-1, 0], right: [1, 0], up: [0, -1], down: [0, 1] } as const;

/**
 * Moves the last anchor by one cell. Returns undefined where there is no step to take, which
 * unlessImpossible turns into no change.
 */
function followKey<Data>(
  transition: BoardTransition<Data>,
  direction: Direction,
): BoardState<Data> | undefined {
  const { draggableItem, itemsLayout, operation } = transition;
  const last = transition.path.at(-1);
  // Empty for an item from outside that is not acquired yet: keys do nothing to it.
  if (last === undefined) return undefined;
  const [columns, rows] = STEPS[direction];
  const point = { x: last.x + columns, y: last.y + rows };
  const item = findItem(getShownLayout(transition), draggableItem.id);
  if (operation === "resize" && item !== undefined) {
    // The point lies just past the last cell, so the difference is the new width. With x 0 and a
    // minimum of 3, a point at 3 passes and one at 2 is refused.
    if (point.x - item.x < getMinColumnSpan(draggableItem, itemsLayout.columns)) return undefined;
    if (point.y - item.y < getMinRowSpan(draggableItem)) return undefined;
  }
  // A copy, because the old path must stay as it was if solving this one throws.
  const path = [...transition.path, point];
  return withAnnouncement({ ...transition, path, layoutShift: solveTransitionPath(transition, path) });
}

/**
 * Brings an item from outside onto the board. From then on it has an anchor, so keys can move it,
 * and its end is announced.
 */
function acquire<Data>(transition: BoardTransition<Data>, acquisition: Acquisition): BoardState<Data> {
  const { position, layoutElement, acquiredItemElement } = acquisition;
  const {
    draggableItem,
    draggableRect,
    itemsLayout: { columns },
  } = transition;
  const board = getLogicalBoundingRect(layoutElement);
  // The distance from the board's starting corner tells the side of entry: a rectangle at left 900
  // beside a board that starts at 0 gives x 900.
  const direction = getInsertionDirection({
    x: draggableRect.left - board.insetInlineStart,
    y: draggableRect.top - board.insetBlockStart,
  });
  // Keeps the default width within the board: position 7 of 8 columns with a width of 4 becomes 4.
  const x = Math.min(position.x, columns - getDefaultColumnSpan(draggableItem, columns));
  const path = appendPath(transition.path, { x, y: position.y });
  return withAnnouncement({
    ...transition,
    collisionIds: new Set(),
    layoutShift: solveTransitionPath(transition, path, direction),
    path,
    acquiredItem: { ...draggableItem, columnOffset: { [columns]: 0 }, columnSpan: 1, rowSpan: 1 },
    acquiredItemElement,
  });
}

/**
 * The transition must hold its new shift already, as the placement to announce is read from it.
 */
const withAnnouncement = <Data>(transition: BoardTransition<Data>): BoardState<Data> => ({
  transition,
  announcement: announceAction(transition),
});
