/*
 * Ties subscriptions and drop targets of the shared controller to the life of a component: layout
 * effects register them once its elements are drawn and undo that when it goes.
 */
import { useLayoutEffect, useRef } from "react";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";
import { type DragEvents, type DropTarget, dragAndDrop } from "./DragAndDropController.ts";

export function useDragAndDropEvent<Name extends keyof DragEvents>(
  name: Name,
  handler: (data: DragEvents[Name]) => void,
): void {
  const latest = useStableCallback(handler);
  useLayoutEffect(() => dragAndDrop.on(name, latest), [name, latest]);
}

/** However the operation ends. */
export function useDragEnd(handler: (isSubmitted: boolean) => void): void {
  useDragAndDropEvent("submit", () => handler(true));
  useDragAndDropEvent("discard", () => handler(false));
}

/** Returns the reference for the element that items can be dropped on. */
export function useDroppable(id: string, context: DropTarget) {
  const ref = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (ref.current) dragAndDrop.addDroppable(id, context, ref.current);
    // Clean-ups of a commit run before its new layout effects, so a changed context under the same
    // id ends up registered.
    return () => dragAndDrop.removeDroppable(id);
  }, [id, context]);
  return ref;
}
