// Tells boards and palettes of the operation under way, and which cells the dragged item covers.
import type { ReactNode } from "react";
import { getLogicalBoundingRect } from "../../behaviour/logicalGeometry.ts";
import type { Size } from "../boardContexts.ts";
import type { BoardItemModel } from "../grid/BoardItemModel.ts";
import { getCollidingRects, type Rect } from "../grid/boardGeometry.ts";
import type { Position } from "../grid/GridLayout.ts";
import type { BoardTransition, Operation } from "../transition/BoardTransition.ts";

/** A point of the window, and how far the board was scrolled at that moment: scrolling counts as movement. */
export interface Coordinates extends Position {
  scrollX: number;
  scrollY: number;
}

export interface DropTarget {
  /** The size that a new item takes on the board. */
  scale: (item: BoardItemModel) => Size;
}

export interface Drag extends Pick<BoardTransition, "operation" | "interactionType" | "draggableItem"> {
  /**
   * Asked first without a drop target, then with the one that was hit, since an insertion may
   * change its size by it. It is called again at each update, so it may measure the element anew.
   */
  getCollisionRect: (operation: Operation, point: Position, dropTarget?: DropTarget) => Rect;
  startCoordinates: Coordinates;
}

export interface DragData extends Drag {
  coordinates: Coordinates;
  /**
   * Movement of the point plus scrolling since the start: a pointer 30 px lower after 50 px of
   * scrolling gives y 80.
   */
  positionOffset: Position;
  collisionRect: Rect;
  /**
   * In the order of getCollidingRects; dropTarget belongs to the first of them.
   */
  collisionIds: string[];
  dropTarget: DropTarget | undefined;
}

export interface DragEvents {
  start: DragData;
  update: DragData;
  submit: undefined;
  discard: undefined;
  acquire: { droppableId: string; draggableItem: BoardItemModel; renderAcquiredItem: () => ReactNode };
}

type Handlers = { [Name in keyof DragEvents]: Set<(data: DragEvents[Name]) => void> };

export class DragAndDropController {
  /** What scrolls around the board. */
  scrollArea: Element | undefined;
  /**
   * Undefined while nothing is under way; update, submit, discard and acquire then tell nobody.
   */
  private drag: Drag | undefined;
  private readonly droppables = new Map<string, { context: DropTarget; element: Element }>();
  private readonly handlers: Handlers = {
    start: new Set(),
    update: new Set(),
    submit: new Set(),
    discard: new Set(),
    acquire: new Set(),
  };

  /** Returns the function that ends the subscription. */
  on<Name extends keyof DragEvents>(name: Name, handler: (data: DragEvents[Name]) => void): () => void {
    this.handlers[name].add(handler);
    return () => void this.handlers[name].delete(handler);
  }

  start(drag: Omit<Drag, "startCoordinates">, point: Position): void {
    // An operation still under way is discarded first, so subscribers hear of its end before the
    // new start.
    this.discard();
    // Stored before the handlers are told, so one that updates or ends the operation at once finds
    // it.
    this.drag = { ...drag, startCoordinates: this.withScrolling(point) };
    this.emit("start", this.describe(this.drag, point));
  }

  update(point: Position): void {
    if (this.drag) this.emit("update", this.describe(this.drag, point));
  }

  submit(): void {
    this.end("submit");
  }

  discard(): void {
    this.end("discard");
  }

  /**
   * Passes on the wish to put the item into a cell. The drag goes on, and the subscribers decide
   * what becomes of the item.
   */
  acquire(droppableId: string, renderAcquiredItem: () => ReactNode): void {
    if (!this.drag) return;
    this.emit("acquire", { droppableId, draggableItem: this.drag.draggableItem, renderAcquiredItem });
  }

  addDroppable(id: string, context: DropTarget, element: Element): void {
    this.droppables.set(id, { context, element });
  }

  removeDroppable(id: string): void {
    this.droppables.delete(id);
  }

  /** With the places that they have now. */
  getDroppables() {
    // Measured at each call, not when registered, because scrolling moves the elements in the
    // window.
    return [...this.droppables].map(([id, { context, element }]) => ({
      id,
      context,
      ...getPageRect(element),
    }));
  }

  private end(how: "submit" | "discard"): void {
    if (!this.drag) return;
    // Cleared before the handlers run: one that calls submit or discard in turn finds nothing to
    // end, so an operation ends once.
    this.drag = undefined;
    this.emit(how, undefined);
  }

  private emit<Name extends keyof DragEvents>(name: Name, data: DragEvents[Name]): void {
    // Goes through a copy, since a handler may draw and thereby add or remove subscriptions; one
    // added meanwhile first hears the next event.
    for (const handler of [...this.handlers[name]]) handler(data);
  }

  private withScrolling({ x, y }: Position): Coordinates {
    // Without a scroll area both offsets are 0, and only the pointer counts as movement.
    return { x, y, scrollX: this.scrollArea?.scrollLeft ?? 0, scrollY: this.scrollArea?.scrollTop ?? 0 };
  }

  private describe(drag: Drag, point: Position): DragData {
    const { operation, getCollisionRect, startCoordinates: start } = drag;
    const coordinates = this.withScrolling(point);
    const droppables = this.getDroppables();
    // Asked twice: an item that enters the board takes the size that it will have there.
    const [entered] = getCollidingRects(getCollisionRect(operation, point), droppables);
    // A palette item of 100 by 50 at (10, 20) reaches to (110, 70). Over a cell whose scale gives
    // 300 by 200 it reaches to (310, 220), and may hit more cells.
    const collisionRect = getCollisionRect(operation, point, entered?.context);
    const collisions = getCollidingRects(collisionRect, droppables);
    return {
      ...drag,
      coordinates,
      positionOffset: {
        x: point.x - start.x + coordinates.scrollX - start.scrollX,
        y: point.y - start.y + coordinates.scrollY - start.scrollY,
      },
      collisionRect,
      collisionIds: collisions.map(({ id }) => id),
      dropTarget: collisions[0]?.context,
    };
  }
}

export const dragAndDrop = new DragAndDropController();

/** Left and right count from where lines begin. */
export function getPageRect(element: Element): Rect & Size {
  const rect = getLogicalBoundingRect(element);
  return {
    left: rect.insetInlineStart,
    right: rect.insetInlineEnd,
    top: rect.insetBlockStart,
    bottom: rect.insetBlockEnd,
    width: rect.inlineSize,
    height: rect.blockSize,
  };
}
