// From the press on a handle to its release: when it becomes a drag, and where the pointer is from then on.
import { flushSync } from "react-dom";
import { dragAndDrop } from "./DragAndDropController.ts";
import styles from "./drag.module.css";

/** In px: a press that moves no further is no drag. */
const DRAG_THRESHOLD = 3;
const LEAST_MS_BETWEEN_UPDATES = 10;

interface PressOptions {
  isResize: boolean;
  /** Starts the operation. */
  onStart: () => void;
  onMove: (pointer: PointerEvent) => void;
}

/** Returns the function that forgets the press. */
export function followPress(press: PointerEvent, { isResize, onStart, onMove }: PressOptions): () => void {
  const listening = new AbortController();
  const options = { signal: listening.signal, capture: true };
  const looks = [styles.unselectable, isResize ? styles.resizing : styles.grabbing].flatMap(
    (name) => name ?? [],
  );
  let pointer: PointerEvent | undefined;
  let frame: number | undefined;
  let updatedAt = Number.NEGATIVE_INFINITY;

  function forget() {
    listening.abort();
    if (frame !== undefined) cancelAnimationFrame(frame);
    document.body.classList.remove(...looks);
  }
  function update(time: number) {
    frame = undefined;
    if (time - updatedAt < LEAST_MS_BETWEEN_UPDATES) return updateSoon();
    updatedAt = time;
    // Drawn in this very frame: the widget stays under the pointer.
    flushSync(() => pointer && onMove(pointer));
  }
  function updateSoon() {
    if (pointer) frame ??= requestAnimationFrame(update);
  }
  function discard() {
    forget();
    if (pointer) dragAndDrop.discard();
  }
  const listen = (type: `pointer${"move" | "up" | "cancel"}`, handler: (event: PointerEvent) => void) =>
    window.addEventListener(type, (event) => event.pointerId === press.pointerId && handler(event), options);

  listen("pointermove", (event) => {
    if (pointer === undefined) {
      const distance = Math.max(
        Math.abs(event.clientX - press.clientX),
        Math.abs(event.clientY - press.clientY),
      );
      if (distance <= DRAG_THRESHOLD) return;
      document.body.classList.add(...looks);
      // The cells to drop on have to be there for the first update.
      flushSync(onStart);
    }
    pointer = event;
    updateSoon();
  });
  listen("pointerup", () => {
    forget();
    if (pointer === undefined) return;
    if (frame !== undefined) onMove(pointer);
    dragAndDrop.submit();
  });
  listen("pointercancel", discard);
  // The board moves on under a pointer that stands still.
  window.addEventListener("scroll", updateSoon, options);
  window.addEventListener(
    "keydown",
    (event) => {
      if (pointer === undefined) return;
      event.stopPropagation();
      discard();
    },
    options,
  );
  return forget;
}
