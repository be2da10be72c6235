import { useRef } from "react";
import { useMove } from "react-aria/useMove";

/** How far one press of an arrow key moves a divider, in px. */
const KEY_STEP = 16;

type DividerMove = {
  onStart: () => void;
  /** Hears how far the divider is from where it started, in px to the right. */
  onMove: (distance: number) => void;
  onEnd: () => void;
};

/** Moves a divider sideways by mouse, finger or arrow keys. It bears "data-dragging" while it is held. */
export function useDividerMove({ onStart, onMove, onEnd }: DividerMove) {
  const dividerRef = useRef<HTMLHRElement>(null);
  const distance = useRef(0);
  const { moveProps } = useMove({
    onMoveStart({ pointerType }) {
      distance.current = 0;
      if (pointerType !== "keyboard") hold(dividerRef.current, true);
      onStart();
    },
    onMove({ deltaX, pointerType }) {
      distance.current += pointerType === "keyboard" ? deltaX * KEY_STEP : deltaX;
      onMove(distance.current);
    },
    onMoveEnd() {
      hold(dividerRef.current, false);
      onEnd();
    },
  });
  return { dividerRef, moveProps };
}

/** The pointer is faster than the divider, and keeps its look away from it. */
function hold(divider: HTMLElement | null, isHeld: boolean): void {
  divider?.toggleAttribute("data-dragging", isHeld);
  document.body.style.cursor = isHeld ? "col-resize" : "";
}
