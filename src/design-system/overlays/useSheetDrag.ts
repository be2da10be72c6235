import type { PointerEvent as ReactPointerEvent, RefObject } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";
import { holdsTypedText } from "./typedText.ts";

/** A sheet closes when it is let go below this share of the window's height, */
const CLOSING_SHARE = 0.75;
/** or while it moves down faster than this, in px a second. */
const CLOSING_SPEED = 10;
/** The speed is that of the last ms before the release: who rests first has no speed. */
const SPEED_SPAN = 100;
/** A press that moves by fewer px is no drag. */
const SLACK = 3;
/** How much of an upward movement the sheet follows. */
const STRETCH = 0.2;

const CONTROLS = "a, button, input, select, textarea, [role=button], [contenteditable]";

type Sample = { y: number; time: number };

/**
 * Lets a sheet be drawn down by the area that gets these props. The sheet follows the pointer without being drawn
 * anew, and its style sheet leads it back to its place.
 */
export function useSheetDrag(sheetRef: RefObject<HTMLElement | null>, onClose: (() => void) | undefined) {
  const close = useStableCallback(onClose);

  function onPointerDown(start: ReactPointerEvent<HTMLElement>) {
    const sheet = sheetRef.current;
    const isOnControl = start.target instanceof Element && start.target.closest(CONTROLS) !== null;
    if (sheet === null || isOnControl || start.button !== 0) return;

    const samples: Sample[] = [{ y: start.clientY, time: start.timeStamp }];
    let isDragged = false;
    followPointer(start.pointerId, {
      onMove({ clientY, timeStamp }) {
        const distance = clientY - start.clientY;
        isDragged ||= Math.abs(distance) > SLACK;
        if (!isDragged) return;
        samples.push({ y: clientY, time: timeStamp });
        sheet.setAttribute("data-dragging", "");
        sheet.style.translate = `0 ${distance < 0 ? distance * STRETCH : distance}px`;
      },
      onEnd(end) {
        sheet.removeAttribute("data-dragging");
        sheet.style.translate = "";
        if (!isDragged || end.type === "pointercancel" || !sheet.isConnected) return;
        if (holdsTypedText(sheet)) return;
        const isFar = end.clientY - start.clientY > window.innerHeight * CLOSING_SHARE;
        if (isFar || speedAt({ y: end.clientY, time: end.timeStamp }, samples) > CLOSING_SPEED) close();
      },
    });
  }

  return { onPointerDown };
}

type PointerPath = { onMove: (event: PointerEvent) => void; onEnd: (event: PointerEvent) => void };

function followPointer(pointerId: number, { onMove, onEnd }: PointerPath): void {
  const path = new AbortController();
  const listen = (
    type: "pointermove" | "pointerup" | "pointercancel",
    onEvent: (event: PointerEvent) => void,
  ) =>
    window.addEventListener(type, (event) => event.pointerId === pointerId && onEvent(event), {
      signal: path.signal,
    });
  const end = (event: PointerEvent) => {
    path.abort();
    onEnd(event);
  };
  listen("pointermove", onMove);
  listen("pointerup", end);
  listen("pointercancel", end);
}

/** Downwards, in px a second. */
function speedAt(end: Sample, samples: Sample[]): number {
  const start = samples.find(({ time }) => end.time - time <= SPEED_SPAN);
  return start && end.time > start.time ? ((end.y - start.y) / (end.time - start.time)) * 1000 : 0;
}
