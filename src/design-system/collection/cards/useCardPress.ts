import { type MouseEvent, type PointerEvent, useEffect, useRef } from "react";
import { useStableCallback } from "../../behaviour/useStableCallback.ts";

interface CardPress {
  onSelectionChange(): void;
  onPress?(): void;
  isSelectionMode?: boolean;
}

/** How long a finger rests on a card to select it, in ms. */
export const CARD_LONG_PRESS_MS = 500;

/** How far a resting finger may stray, in px. */
const STRAY = 8;

/** For the content of a card: `press` is for its click, the rest for its element. */
export function useCardPress({ onSelectionChange, onPress, isSelectionMode }: CardPress) {
  const select = useStableCallback(onSelectionChange);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const last = useRef({ isTouch: false, isHeld: false, x: 0, y: 0 });
  const stop = () => clearTimeout(timer.current);
  useEffect(() => () => clearTimeout(timer.current), []);

  return {
    press() {
      if (last.current.isTouch && isSelectionMode) select();
      else onPress?.();
    },
    onPointerDown({ pointerType, clientX: x, clientY: y, target, currentTarget }: PointerEvent) {
      stop();
      // What opens from the card above the page is inside for React alone.
      if (!(target instanceof Node && currentTarget.contains(target))) return;
      const finger = { isTouch: pointerType === "touch", isHeld: false, x, y };
      last.current = finger;
      if (!finger.isTouch) return;
      timer.current = setTimeout(() => {
        finger.isHeld = true;
        select();
      }, CARD_LONG_PRESS_MS);
    },
    onPointerMove({ clientX, clientY }: PointerEvent) {
      const { x, y } = last.current;
      if (Math.hypot(clientX - x, clientY - y) > STRAY) stop();
    },
    onPointerUp: stop,
    // The finger scrolls.
    onPointerCancel: stop,
    onKeyDown() {
      last.current.isTouch = false;
    },
    onContextMenu(event: MouseEvent) {
      if (last.current.isTouch) event.preventDefault();
    },
    // The click that ends a hold is none, not even for a link in the card.
    onClickCapture(event: MouseEvent) {
      if (!last.current.isHeld) return;
      last.current.isHeld = false;
      event.preventDefault();
      event.stopPropagation();
    },
  };
}
