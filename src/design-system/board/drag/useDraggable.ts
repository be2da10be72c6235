// Turns presses and keys on the handles of an item into operations, and has its container show them.
import { type KeyboardEvent, type PointerEvent, useLayoutEffect, useRef } from "react";
import { getLogicalClientX, isRightToLeft } from "../../behaviour/logicalGeometry.ts";
import { useBoardItemContext } from "../boardContexts.ts";
import { getNearestRect, type Rect } from "../grid/boardGeometry.ts";
import type { Direction, Position } from "../grid/GridLayout.ts";
import { type Drag, type DragData, dragAndDrop, getPageRect } from "./DragAndDropController.ts";
import { useDragAndDropEvent, useDragEnd } from "./dragHooks.ts";
import { followPress } from "./followPress.ts";

type Handle = "drag" | "resize";

/**
 * Other keys find nothing here, which handleKey takes as no direction.
 */
const DIRECTIONS: Record<string, Direction> = {
  ArrowUp: "up",
  ArrowDown: "down",
  ArrowLeft: "left",
  ArrowRight: "right",
};

/** For what draws the handles inside an `ItemContainer`. */
export function useDraggable() {
  const { item, containerRef, placed, acquired, tools, setView, renderOverDropTarget } =
    useBoardItemContext();
  // A reference and not state, because a key or a blur may follow before the next drawing.
  // `running` is set only while this very item is operated on; `isTaken` once the keyboard has
  // brought it from the palette.
  const own = useRef<{ running?: Drag["interactionType"]; isTaken?: boolean; forgetPress?: () => void }>({});

  function show({ draggableItem, operation, interactionType, collisionRect, dropTarget }: DragData) {
    // Each item hears of every operation and shows only its own.
    if (draggableItem.id !== item.id) return;
    own.current.running = interactionType;
    if (interactionType === "keyboard") return setView({});
    const { left, right, top, bottom } = collisionRect;
    setView({
      sizeTransform: { width: right - left, height: bottom - top },
      positionTransform:
        operation === "resize"
          ? undefined
          : { x: isRightToLeft(containerRef.current) ? -left : left, y: top },
      hasDropTarget: dropTarget !== undefined,
    });
  }
  useDragAndDropEvent("start", show);
  useDragAndDropEvent("update", show);
  useDragEnd(() => {
    if (!own.current.running) return;
    // The keyboard's focus went along with the item, which may come back without having been added.
    const container = own.current.isTaken ? containerRef.current : null;
    if (container) requestAnimationFrame(() => focusDragHandle(container));
    // Forgets the operation but keeps the means to end a press that is still being listened to.
    own.current = { forgetPress: own.current.forgetPress };
    setView(undefined);
  });
  useLayoutEffect(
    () => () => {
      // Forgetting a press only ends its listeners, so an operation of this item has to be
      // discarded as well. The subscriptions above are gone by now, which is why the view is
      // cleared here directly.
      own.current.forgetPress?.();
      if (own.current.running) dragAndDrop.discard();
      setView(undefined);
    },
    [setView],
  );

  /** The point of an operation is the corner that its handle moves. */
  function start(handle: Handle, interactionType: Drag["interactionType"], container: Element) {
    const rect = getPageRect(container);
    const limits = tools?.getItemSize(item.id);
    const getCollisionRect: Drag["getCollisionRect"] = (operation, { x, y }, dropTarget): Rect => {
      if (operation !== "resize") {
        // Only an insertion over a cell takes the board's size; otherwise the item keeps the size
        // measured at the start.
        const { width, height } = (operation === "insert" && dropTarget?.scale(item)) || rect;
        return { left: x, top: y, right: x + width, bottom: y + height };
      }
      // Measured anew, since the board may have scrolled.
      const { left, top } = getPageRect(container);
      const { minWidth = 0, maxWidth = Infinity, minHeight = 0, maxHeight = Infinity } = limits ?? {};
      // With left 100 and a minWidth of 150, a corner at x 180 asks for 80 and gets 150, so right
      // is 250.
      const width = Math.min(Math.max(x - left, minWidth), maxWidth);
      const height = Math.min(Math.max(y - top, minHeight), maxHeight);
      return { left, top, right: left + width, bottom: top + height };
    };
    const operation = handle === "resize" ? "resize" : placed ? "reorder" : "insert";
    dragAndDrop.start(
      { operation, interactionType, draggableItem: item, getCollisionRect },
      cornerOf(rect, handle),
    );
  }

  function press(handle: Handle, { nativeEvent: pressed }: PointerEvent) {
    const container = containerRef.current;
    if (pressed.button !== 0 || !pressed.isPrimary || acquired || container === null) return;
    const isRtl = isRightToLeft(container);
    // Taken at the press, so the item keeps its place under the pointer: with the corner at 100, a
    // press at 110 and the pointer now at 150, x is 140.
    const corner = cornerOf(getPageRect(container), handle);
    // A new press replaces the last one, whose listeners would otherwise go on reporting.
    own.current.forgetPress?.();
    own.current.forgetPress = followPress(pressed, {
      isResize: handle === "resize",
      onStart: () => start(handle, "pointer", container),
      onMove: (pointer) =>
        dragAndDrop.update({
          x: corner.x + getLogicalClientX(pointer, isRtl) - getLogicalClientX(pressed, isRtl),
          y: corner.y + pointer.clientY - pressed.clientY,
        }),
    });
  }

  function takeOntoBoard(container: Element, direction: Direction) {
    const cells = dragAndDrop.getDroppables();
    const cell = getNearestRect(getPageRect(container), cells, direction, isRightToLeft(container));
    if (cell === undefined) return;
    // Set before the focus moves on to the copy on the board; onBlur would otherwise submit the
    // operation at that moment.
    own.current.isTaken = true;
    dragAndDrop.acquire(cell.id, renderOverDropTarget);
    setView({ isHidden: true });
  }

  // The same keys pick up and put down. While a pointer drags, keys do not get here, since
  // followPress stops them at the window.
  function handleKey(handle: Handle, event: KeyboardEvent) {
    const container = containerRef.current;
    // The copy on the board appears after the start event and has no `running` of its own;
    // `acquired` stands for it.
    const isRunning = acquired || own.current.running !== undefined;
    const direction = DIRECTIONS[event.key];
    if (container === null) return;
    if (event.key === " " || event.key === "Enter") {
      if (isRunning) dragAndDrop.submit();
      else start(handle, "keyboard", container);
    } else if (isRunning && event.key === "Escape") {
      dragAndDrop.discard();
    } else if (isRunning && direction) {
      if (placed || acquired) tools?.onKeyMove(direction);
      else takeOntoBoard(container, direction);
    } else return;
    // Keeps arrows from scrolling and Space or Enter from clicking. Keys not handled have returned
    // before this, so Tab still works.
    event.preventDefault();
  }

  /** Tabbing away from a move keeps it. */
  function onBlur() {
    // A pointer's drag does not end by a blur. For a copy whose operation is already over, submit
    // does nothing.
    if (acquired || (own.current.running === "keyboard" && !own.current.isTaken)) dragAndDrop.submit();
  }

  const handlersOf = (handle: Handle) => ({
    onPointerDown: (event: PointerEvent) => press(handle, event),
    onKeyDown: (event: KeyboardEvent) => handleKey(handle, event),
    onBlur,
  });
  return {
    dragHandle: { ...handlersOf("drag"), "data-drag-handle": "" },
    resizeHandle: handlersOf("resize"),
  };
}

/**
 * Only the drag handle carries this attribute, so the focus goes there after a resizing too.
 */
export const focusDragHandle = (container: Element | null | undefined) =>
  container?.querySelector<HTMLElement>("[data-drag-handle]")?.focus();

const cornerOf = ({ left, right, top, bottom }: Rect, handle: Handle): Position =>
  handle === "resize" ? { x: right, y: bottom } : { x: left, y: top };
