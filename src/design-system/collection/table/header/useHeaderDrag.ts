import { useSortable } from "@dnd-kit/sortable";
import { CSS } from "@dnd-kit/utilities";
import { useLayoutEffect, useState } from "react";
import { useStableCallback } from "../../../behaviour/useStableCallback.ts";
import type { ShownColumn } from "../layOutColumns.ts";

interface Header {
  table: HTMLElement;
  column: ShownColumn;
}

/** Before the button in a header sees them, which keeps presses to itself. */
const FIRST = { capture: true, passive: true };

/** Listens to the header of a column that is drawn elsewhere, and lets it follow the pointer. */
export function useHeaderDrag({ table, column: { id, place } }: Header): void {
  const { setNodeRef, listeners, transform, transition, isDragging } = useSortable({ id });
  const [header, setHeader] = useState<HTMLElement | null>(null);

  // A column that moves keeps its element.
  useLayoutEffect(() => {
    setHeader(table.querySelector<HTMLElement>(`thead [aria-colindex="${place}"]`));
  }, [table, place]);
  useLayoutEffect(() => setNodeRef(header), [header, setNodeRef]);

  const press = useStableCallback((event: Event) => {
    // The edge of a header changes its width.
    if (!(event.target instanceof Element && event.target.closest("button"))) return;
    const listener = event.type === "touchstart" ? listeners?.onTouchStart : listeners?.onMouseDown;
    listener?.({ nativeEvent: event });
  });
  useLayoutEffect(() => {
    header?.addEventListener("mousedown", press, FIRST);
    header?.addEventListener("touchstart", press, FIRST);
    return () => {
      header?.removeEventListener("mousedown", press, FIRST);
      header?.removeEventListener("touchstart", press, FIRST);
    };
  }, [header, press]);

  useLayoutEffect(() => {
    // What began as a press has become a drag, and opens nothing in the end.
    if (isDragging) header?.dispatchEvent(new PointerEvent("pointercancel", { bubbles: true }));
  }, [header, isDragging]);

  const shift = CSS.Translate.toString(transform) ?? "";
  useLayoutEffect(() => {
    if (!header) return;
    header.style.transform = shift;
    header.style.transition = transition ?? "";
    header.toggleAttribute("data-dragged", isDragging);
  }, [header, shift, transition, isDragging]);
}
