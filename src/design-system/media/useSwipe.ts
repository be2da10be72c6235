import { type PointerEvent, useRef, useState } from "react";

export interface Swipe {
  /** In px, whichever way. */
  distance: number;
  milliseconds: number;
  pointerType: string;
}

/** A shorter one goes back. */
const isFarEnough = ({ distance }: Swipe) => distance > 50;

/** Follows a finger or a held mouse sideways, and says at the end where it has swiped: 1 is on, -1 is back. */
export function useSwipe(onSwipe: (step: 1 | -1) => void, counts = isFarEnough) {
  const start = useRef<{ x: number; time: number }>(undefined);
  const [offset, setOffset] = useState<number>();

  function end() {
    start.current = undefined;
    setOffset(undefined);
  }

  function drop({ isPrimary, clientX, timeStamp, pointerType }: PointerEvent) {
    if (!isPrimary || start.current === undefined) return;
    const way = clientX - start.current.x;
    const milliseconds = timeStamp - start.current.time;
    end();
    if (counts({ distance: Math.abs(way), milliseconds, pointerType })) onSwipe(way < 0 ? 1 : -1);
  }

  return {
    offset: offset ?? 0,
    isDragging: offset !== undefined,
    swipeProps: {
      onPointerDown: ({ isPrimary, button, clientX, timeStamp }: PointerEvent) => {
        if (!isPrimary || button !== 0) return;
        start.current = { x: clientX, time: timeStamp };
        setOffset(0);
      },
      onPointerMove: ({ isPrimary, clientX }: PointerEvent) => {
        if (isPrimary && start.current !== undefined) setOffset(clientX - start.current.x);
      },
      onPointerUp: drop,
      onPointerLeave: drop,
      onPointerCancel: end, // the page scrolls instead
    },
  };
}
