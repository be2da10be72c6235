import { type MouseEvent, type PointerEvent, useRef } from "react";

/** What is used with the mouse itself. */
const CONTROLS = "a, button, input, select, textarea, img, [contenteditable]";

/** In px. A hand is never quite still. */
const LEAST_PULL = 4;

/** Pulls a scrolling area about with the mouse. Fingers scroll it anyway. */
export function useMousePan() {
  const last = useRef<{ x: number; y: number }>(undefined);
  const pulled = useRef(0);
  const drop = () => {
    last.current = undefined;
  };
  return {
    onPointerDown({ pointerType, button, target, clientX: x, clientY: y }: PointerEvent) {
      const isFree = target instanceof Element && target.closest(CONTROLS) === null;
      pulled.current = 0;
      if (pointerType === "mouse" && button === 0 && isFree) last.current = { x, y };
    },
    onPointerMove({ currentTarget, clientX: x, clientY: y }: PointerEvent) {
      if (!last.current) return;
      currentTarget.scrollBy(last.current.x - x, last.current.y - y);
      pulled.current += Math.hypot(last.current.x - x, last.current.y - y);
      last.current = { x, y };
    },
    /** What was pulled was not pressed. */
    onClickCapture(event: MouseEvent) {
      if (pulled.current >= LEAST_PULL) event.stopPropagation();
    },
    onPointerUp: drop,
    onPointerLeave: drop,
  };
}
