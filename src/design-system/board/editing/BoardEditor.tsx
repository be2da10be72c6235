// The part of a board that edits: it follows the operations, has the board show them, and reports what they changed.
import { type RefObject, useEffect, useLayoutEffect, useMemo, useRef, useState } from "react";
import { useTranslation } from "react-i18next";
import { findScrollArea } from "../../behaviour/findScrollArea.ts";
import { isRightToLeft } from "../../behaviour/logicalGeometry.ts";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { LiveRegion } from "../announcing/LiveRegion.tsx";
import type { BoardOperation, BoardTools, ItemSize, ItemsChangeEvent, TitledData } from "../boardContexts.ts";
import { AutoScroller } from "../drag/AutoScroller.ts";
import { type DragData, type DropTarget, dragAndDrop } from "../drag/DragAndDropController.ts";
import { useDragAndDropEvent, useDragEnd } from "../drag/dragHooks.ts";
import { focusDragHandle } from "../drag/useDraggable.ts";
import {
  type BoardItemModel,
  getDefaultColumnSpan,
  getDefaultRowSpan,
  getMinColumnSpan,
  getMinRowSpan,
} from "../grid/BoardItemModel.ts";
import { createGridContext, type Rect } from "../grid/boardGeometry.ts";
import { createItemsLayout } from "../grid/boardLayouts.ts";
import { type Direction, findItem } from "../grid/GridLayout.ts";
import { getAnnouncementText } from "../transition/announcements.ts";
import { type BoardAction, type BoardState, createBoardReducer } from "../transition/createBoardReducer.ts";
import { ItemHandles } from "./ItemHandles.tsx";
import { createItemsChangeEvent, getItemTransforms } from "./layoutShifts.ts";
import { listPlaceholders, Placeholders } from "./Placeholders.tsx";

export interface BoardEditorProps<Data> {
  boardRef: RefObject<HTMLElement | null>;
  items: readonly BoardItemModel<Data>[];
  columns: number;
  onItemsChange: (event: ItemsChangeEvent<Data>) => void;
  setTools: (tools: BoardTools | undefined) => void;
  /**
   * Undefined ends the display of an operation.
   */
  setOperation: (operation: BoardOperation<Data> | undefined) => void;
}

/** As long as widgets take to glide to their places. */
const GLIDE_MS = 200;
/**
 * Bounds only the height of a resizing; the width is bounded by the columns to the right of the
 * widget.
 */
const MOST_ROWS = 999;

/**
 * Draws nothing but the announcement. Events of the controller go through `dispatch` into the
 * reducer, whose state reaches the board through setOperation; the board's items change only when
 * the owner answers onItemsChange.
 */
export function BoardEditor<Data extends TitledData>(props: BoardEditorProps<Data>) {
  const { boardRef, columns, onItemsChange, setTools, setOperation } = props;
  const { t } = useTranslation();
  const [scroller] = useState(() => new AutoScroller());
  const [shownState, setShownState] = useState<BoardState<Data>>({});
  // Events follow each other faster than the board is drawn.
  const state = useRef(shownState);
  // Id of the item whose drag handle gets the focus after the next drawing; the last effect uses
  // it up.
  const focusNext = useRef<string>(undefined);

  const layout = useMemo(() => createItemsLayout(props.items, columns), [props.items, columns]);
  // The items in the order of their cells, which the change events and the focus after a removal
  // build on.
  const items = useMemo(
    () => layout.items.flatMap(({ id }) => props.items.filter((item) => item.id === id)),
    [layout, props.items],
  );
  // Functions, because the element is there only after the first drawing, and its width and
  // direction may change later.
  const isRtl = () => isRightToLeft(boardRef.current);
  const measureGrid = () =>
    createGridContext(boardRef.current?.getBoundingClientRect().width ?? 0, columns, isRtl());

  // Kept the same between drawings, since useDroppable registers an element anew whenever its
  // context changes.
  const dropTarget = useMemo<DropTarget>(
    () => ({
      scale(item) {
        const grid = createGridContext(boardRef.current?.getBoundingClientRect().width ?? 0, columns);
        return {
          width: grid.getWidth(getDefaultColumnSpan(item, columns)),
          height: grid.getHeight(getDefaultRowSpan(item)),
        };
      },
    }),
    [boardRef, columns],
  );

  // Runs the reducer on the reference, so that two events before one drawing build on each other.
  // The copy in `shownState` serves the announcement and the timer of a removal.
  function dispatch(action: BoardAction<Data>) {
    state.current = createBoardReducer<Data>({ isRtl })(state.current, action);
    setShownState(state.current);
    setOperation(describeOperation(state.current));
  }

  function describeOperation({
    transition,
    removeTransition,
  }: BoardState<Data>): BoardOperation<Data> | undefined {
    // The list still holds the removed item, so that it can be shown leaving while the others
    // glide into its place.
    if (removeTransition) {
      const { current, moves } = removeTransition.layoutShift;
      const transforms = getItemTransforms(current, moves, measureGrid());
      return { items: removeTransition.items, columns, transforms };
    }
    if (transition === undefined) return undefined;
    const { acquiredItem, acquiredItemElement, layoutShift, interactionType, draggableItem } = transition;
    const shown = acquiredItem ? [...props.items, acquiredItem] : props.items;
    // An item that the keyboard brought needs a cell of its own, so the layout is made anew with
    // it at the end of the list.
    const cells = acquiredItem ? createItemsLayout(shown, columns) : layout;
    const transforms = getItemTransforms(cells, layoutShift?.moves ?? [], measureGrid());
    // It follows the pointer.
    if (interactionType === "pointer") transforms.delete(draggableItem.id);
    return {
      items: shown,
      columns,
      transforms,
      placeholders: <Placeholders transition={transition} dropTarget={dropTarget} />,
      acquired: acquiredItem && { id: acquiredItem.id, content: acquiredItemElement },
    };
  }

  // Without collisions the pointer is over no cell: this is so when the item is off the board, and
  // for the keyboard, which moves by direction.
  const collisionsOf = ({ interactionType, collisionRect, collisionIds }: DragData) =>
    interactionType === "pointer" && isOver(boardRef.current, collisionRect) ? collisionIds : [];

  useDragAndDropEvent("start", (drag) => {
    const { operation, interactionType, collisionRect: draggableRect } = drag;
    // A page has one board, whose palette offers its own kind of items.
    const draggableItem = drag.draggableItem as BoardItemModel<Data>;
    const begun = { operation, interactionType, draggableItem, draggableRect, itemsLayout: layout };
    dispatch({ type: "init", ...begun, collisionIds: collisionsOf(drag) });
    // The keyboard needs no scrolling at the edges; onKeyMove brings the focused handle into view
    // instead.
    if (interactionType === "pointer" && dragAndDrop.scrollArea) scroller.run(dragAndDrop.scrollArea);
  });
  useDragAndDropEvent("update", (drag) => {
    const { positionOffset, collisionRect: draggableRect } = drag;
    dispatch({
      type: "update-with-pointer",
      collisionIds: collisionsOf(drag),
      positionOffset,
      draggableRect,
    });
  });
  useDragAndDropEvent("acquire", ({ droppableId, draggableItem, renderAcquiredItem }) => {
    const { transition } = state.current;
    // Cells are registered under the ids of their placeholders. An id that is not among them
    // leaves everything as it was.
    const position = transition && listPlaceholders(transition).find(({ id }) => id === droppableId);
    const layoutElement = boardRef.current;
    if (!position || !layoutElement) return;
    // The content is drawn up once, here, and kept in the state as long as the operation shows it.
    dispatch({ type: "acquire-item", position, layoutElement, acquiredItemElement: renderAcquiredItem() });
    focusNext.current = draggableItem.id;
  });
  useDragEnd((isSubmitted) => {
    // Read before the dispatch, which puts another state in its place.
    const { transition } = state.current;
    scroller.stop();
    if (transition === undefined) return;
    dispatch({ type: isSubmitted ? "submit" : "discard" });
    const { layoutShift, operation, draggableItem, acquiredItem } = transition;
    // The owner hears nothing of a discarded operation, of one that moved nothing, or of one that
    // ends with conflicts; the board then shows its old items again.
    if (!isSubmitted || !layoutShift?.moves.length || layoutShift.conflicts.length > 0) return;
    // An acquired item is drawn anew as a regular one, so its handle needs the focus again. For
    // other operations this is undefined and the focus stays where it is.
    focusNext.current = acquiredItem?.id;
    // An inserted item is not among the board's items yet and has to be added before the moves are
    // applied.
    onItemsChange(
      createItemsChangeEvent(operation === "insert" ? [...items, draggableItem] : items, layoutShift),
    );
  });

  // Only begins the removal; the owner is told by finishRemoval, after the glide.
  const removeItem = useStableCallback((id: string) => {
    const removedItem = items.find((item) => item.id === id);
    if (removedItem) dispatch({ type: "init-remove", items, removedItem, itemsLayout: layout });
  });
  const finishRemoval = useStableCallback(() => {
    const { removeTransition: removal } = state.current;
    if (removal === undefined) return;
    dispatch({ type: "submit" });
    const event = createItemsChangeEvent(removal.items, removal.layoutShift);
    const left = event.detail.items;
    // The item now at the removed one's index gets the focus. If A, B, C keep their order,
    // removing B leads to C, and removing C finds nothing at index 2 and leads to B. After the
    // last item there is none to focus.
    focusNext.current = (left[removal.items.indexOf(removal.removedItem)] ?? left.at(-1))?.id;
    onItemsChange(event);
  });
  useEffect(() => {
    if (shownState.removeTransition === undefined) return;
    const timer = setTimeout(finishRemoval, GLIDE_MS);
    return () => clearTimeout(timer);
  }, [shownState.removeTransition, finishRemoval]);

  const onKeyMove = useStableCallback((direction: Direction) => {
    if (state.current.transition === undefined) return;
    dispatch({ type: "update-with-keyboard", direction });
    // Waits for the glide, since the handle would otherwise be brought into view where it was
    // before.
    scroller.scheduleActiveElementScrollIntoView(GLIDE_MS);
  });
  // Undefined for an item without a cell, such as one of the palette; useDraggable then sets no
  // limits.
  const getItemSize = useStableCallback((id: string): ItemSize | undefined => {
    const item = items.find((candidate) => candidate.id === id);
    const cell = findItem(layout, id);
    if (item === undefined || cell === undefined) return undefined;
    const { getWidth, getHeight } = measureGrid();
    return {
      width: getWidth(cell.width),
      minWidth: getWidth(getMinColumnSpan(item, columns)),
      maxWidth: getWidth(columns - cell.x),
      height: getHeight(cell.height),
      minHeight: getHeight(getMinRowSpan(item)),
      maxHeight: getHeight(MOST_ROWS),
    };
  });

  useEffect(() => {
    // The controller is shared, so the area is taken back when the board goes.
    // DragAndDropController then counts no scrolling.
    dragAndDrop.scrollArea = boardRef.current ? findScrollArea(boardRef.current) : undefined;
    return () => {
      dragAndDrop.scrollArea = undefined;
    };
  }, [boardRef]);
  // The handles can show once the tools are set. A dependency that changed its identity would run
  // the clean-up and drop the operation on display, so the callbacks have to stay the same.
  useLayoutEffect(() => {
    setTools({ Handles: ItemHandles, getItemSize, onKeyMove, removeItem });
    return () => {
      scroller.stop();
      setTools(undefined);
      setOperation(undefined);
    };
  }, [setTools, setOperation, scroller, getItemSize, onKeyMove, removeItem]);
  // Without a dependency list it runs after each drawing of this component. The id is cleared
  // first and so used only once, even if no element has it.
  useEffect(() => {
    const id = focusNext.current;
    focusNext.current = undefined;
    if (id) focusDragHandle(boardRef.current?.querySelector(`[data-item-id="${CSS.escape(id)}"]`));
  });

  return <LiveRegion>{getAnnouncementText(shownState.announcement, t)}</LiveRegion>;
}

/** One of its corners lies on the board, and not on what covers the board. */
function isOver(board: HTMLElement | null, { left, right, top, bottom }: Rect): boolean {
  // elementFromPoint counts from the left edge of the window: from right to left, in a window 1000
  // px wide, an x of 200 becomes 800. Outside the window it finds null, which no board contains.
  const toClientX = (x: number) => (isRightToLeft(board) ? document.documentElement.clientWidth - x : x);
  return [top, bottom].some((y) =>
    [left, right].some((x) => board?.contains(document.elementFromPoint(toClientX(x), y))),
  );
}
