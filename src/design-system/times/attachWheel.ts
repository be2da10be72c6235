// Turns a wheel by mouse wheel, drag, press and key. Its rows move without being drawn anew, and are counted from the
// first one of the middle copy of the list.
import { moveWithSpring } from "./moveWithSpring.ts";

/** In px. */
export const WHEEL_ITEM_HEIGHT = 48;
/** Copies of the list on each side of the middle one. */
export const WHEEL_COPIES = 2;
/** The ms without scrolling after which the wheel snaps. */
export const WHEEL_SETTLE_MS = 60;

/** How much of a movement past its ends a wheel follows. */
const ELASTICITY = 0.05;
/** A pointer that moves by fewer px presses a row. */
const SLACK = 4;

type WheelOptions = {
  /** The rows of the list. */
  count: number;
  isEndless: boolean;
  /** Reports as soon as another copy of the list begins, not only when the wheel comes to rest. */
  reportsCopies: boolean;
  /** Told by how many rows the choice moves on. */
  onTurn: (rows: number) => void;
};

export type Wheel = {
  /** Shows a row of the middle copy, at once or when the wheel has come to rest. */
  show: (row: number) => void;
  turnBy: (rows: number) => void;
  detach: () => void;
};

export function attachWheel(view: HTMLElement, list: HTMLElement, options: WheelOptions): Wheel {
  const { count, isEndless, reportsCopies, onTurn } = options;
  const copies = isEndless ? WHEEL_COPIES : 0;
  const first = -copies * count;
  const last = (copies + 1) * count - 1;
  const events = new AbortController();
  let position = 0;
  let chosen = 0;
  let shown = 0;
  let isTurning = false;
  let stop = () => {};

  function moveTo(next: number) {
    position = next;
    // The band is the third of five rows.
    list.style.translate = `0 ${(2 - position + first) * WHEEL_ITEM_HEIGHT}px`;
  }

  function choose(row: number) {
    const rows = row - chosen;
    chosen = row;
    if (rows !== 0) onTurn(rows);
  }

  function startTurning() {
    stop();
    isTurning = true;
    // The same rows stand on every copy. From the middle one there is the longest way in both directions.
    const shift = Math.floor(chosen / count) * count;
    chosen -= shift;
    moveTo(position - shift);
  }

  function turnTo(next: number) {
    moveTo(next);
    const row = limit(Math.round(next), first, last);
    if (reportsCopies && Math.floor(row / count) !== Math.floor(chosen / count)) choose(row);
  }

  function snapTo(row: number) {
    choose(limit(Math.round(row), first, last));
    stop = moveWithSpring({ from: position, to: chosen, show: moveTo, onEnd: rest });
  }

  function rest() {
    isTurning = false;
    chosen = shown;
    moveTo(shown);
  }

  function onWheel(event: WheelEvent) {
    event.preventDefault();
    event.stopPropagation();
    startTurning();
    // A notch of a mouse wheel is worth two rows and more: every second one could not be reached.
    turnTo(limit(position + limit(event.deltaY / WHEEL_ITEM_HEIGHT, -1, 1), first, last));
    const timer = setTimeout(() => snapTo(position), WHEEL_SETTLE_MS);
    stop = () => clearTimeout(timer);
  }

  function onPointerDown(start: PointerEvent) {
    if (start.button !== 0) return;
    start.stopPropagation();
    startTurning();
    const drag = new AbortController();
    const from = position;
    stop = () => drag.abort();
    const rowsTo = (event: PointerEvent) => (start.clientY - event.clientY) / WHEEL_ITEM_HEIGHT;
    const onMove = (event: PointerEvent) => {
      const next = from + rowsTo(event);
      const reachable = limit(next, first, last);
      turnTo(reachable + (next - reachable) * ELASTICITY);
    };
    const onEnd = (event: PointerEvent) => {
      drag.abort();
      const isPress = event.type === "pointerup" && Math.abs(start.clientY - event.clientY) < SLACK;
      const { top, height } = view.getBoundingClientRect();
      const fromBand = (event.clientY - top - height / 2) / WHEEL_ITEM_HEIGHT;
      snapTo(isPress ? from + fromBand : position);
    };
    view.setPointerCapture(start.pointerId);
    const { signal } = drag;
    view.addEventListener("pointermove", onMove, { signal });
    view.addEventListener("pointerup", onEnd, { signal });
    view.addEventListener("pointercancel", onEnd, { signal });
  }

  view.addEventListener("wheel", onWheel, { passive: false, signal: events.signal });
  view.addEventListener("pointerdown", onPointerDown, { signal: events.signal });

  return {
    show(row) {
      shown = row;
      if (!isTurning) rest();
    },
    turnBy(rows) {
      startTurning();
      snapTo(chosen + rows);
    },
    detach() {
      events.abort();
      stop();
    },
  };
}

const limit = (value: number, least: number, most: number) => Math.min(Math.max(value, least), most);
