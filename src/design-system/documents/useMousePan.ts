import { type PointerEvent, useRef } from "react";

/** What is used with the mouse itself. */
const CONTROLS = "a, button, input, select, textarea, img, [contenteditable]";

/** Pulls a scrolling area about with the mouse. Fingers scroll it anyway. */
export function useMousePan() {
  const last = useRef<{ x: number; y: number }>(undefined);
  const drop = () => {
    last.current = undefined;
  };
  return {
    onPointerDown({ pointerType, button, target, clientX: x, clientY: y }: PointerEvent) {
      const isFree = target instanceof Element && target.closest(CONTROLS) === null;
      if (pointerType === "mouse" && button === 0 && isFree) last.current = { x, y };
    },
    onPointerMove({ currentTarget, clientX: x, clientY: y }: PointerEvent) {
      if (!last.current) return;
      currentTarget.scrollBy(last.current.x - x, last.current.y - y);
      last.current = { x, y };
    },
    onPointerUp: drop,
    onPointerLeave: drop,
  };
}
