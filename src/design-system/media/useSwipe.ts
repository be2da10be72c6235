import { type PointerEvent, useRef, useState } from "react";

/** In px; a shorter one goes back. */
const SWIPE = 50;

/** Follows a finger or a held mouse sideways, and says at the end where it has swiped: 1 is on, -1 is back. */
export function useSwipe(onSwipe: (step: 1 | -1) => void) {
  const start = useRef<number>(undefined);
  const [offset, setOffset] = useState<number>();

  function end() {
    start.current = undefined;
    setOffset(undefined);
  }

  function drop({ isPrimary, clientX }: PointerEvent) {
    if (!isPrimary || start.current === undefined) return;
    const distance = clientX - start.current;
    end();
    if (Math.abs(distance) > SWIPE) onSwipe(distance < 0 ? 1 : -1);
  }

  return {
    offset: offset ?? 0,
    isDragging: offset !== undefined,
    swipeProps: {
      onPointerDown: ({ isPrimary, button, clientX }: PointerEvent) => {
        if (!isPrimary || button !== 0) return;
        start.current = clientX;
        setOffset(0);
      },
      onPointerMove: ({ isPrimary, clientX }: PointerEvent) => {
        if (isPrimary && start.current !== undefined) setOffset(clientX - start.current);
      },
      onPointerUp: drop,
      onPointerLeave: drop,
      onPointerCancel: end, // the page scrolls instead
    },
  };
}
