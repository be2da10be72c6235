import { type KeyboardEvent, useRef, useState } from "react";
import type { Point } from "./useSignatureSurface.ts";

type KeyboardPenOptions = {
  size: { width: number; height: number };
  putDown: (point: Point) => void;
  moveTo: (point: Point) => void;
  lift: () => void;
};

/** In px for each time that a key says it is down. */
const STEP = 4;

const DIRECTIONS: Partial<Record<string, Point>> = {
  ArrowLeft: { x: -1, y: 0 },
  ArrowRight: { x: 1, y: 0 },
  ArrowUp: { x: 0, y: -1 },
  ArrowDown: { x: 0, y: 1 },
};

/** A pen for those who cannot lead one by hand: the arrow keys move it, Space puts it down and lifts it. */
export function useKeyboardPen({ size, putDown, moveTo, lift }: KeyboardPenOptions) {
  const [moved, setMoved] = useState<Point>();
  const [isDown, setDown] = useState(false);
  const held = useRef(new Set<string>());
  const point = moved ?? { x: size.width / 4, y: size.height / 2 };

  function raise() {
    setDown(false);
    lift();
  }

  function onKeyDown(event: KeyboardEvent) {
    const { key, repeat } = event;
    if (key !== " " && !DIRECTIONS[key]) return;
    event.preventDefault();
    if (key === " ") {
      if (repeat) return;
      if (isDown) return raise();
      setDown(true);
      return putDown(point);
    }
    held.current.add(key);
    const next = { ...point };
    // Two keys together lead it aslant.
    for (const name of held.current) {
      next.x = keepWithin(next.x + STEP * (DIRECTIONS[name]?.x ?? 0), size.width);
      next.y = keepWithin(next.y + STEP * (DIRECTIONS[name]?.y ?? 0), size.height);
    }
    setMoved(next);
    moveTo(next);
  }

  return {
    point,
    isDown,
    keyProps: {
      onKeyDown,
      onKeyUp: ({ key }: KeyboardEvent) => void held.current.delete(key),
      onBlur() {
        held.current.clear();
        raise();
      },
    },
  };
}

const keepWithin = (place: number, length: number) => Math.min(Math.max(place, 0), length);
