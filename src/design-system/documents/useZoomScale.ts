import { type RefObject, useLayoutEffect, useRef, useState } from "react";
import { roundTo2 } from "../../core/values/numbers.ts";

export interface ZoomSettings {
  initialScale?: number | undefined;
  minScale?: number | undefined;
  maxScale?: number | undefined;
  /** Of one press on a zoom button. */
  step?: number | undefined;
  onScaleChange?: ((scale: number) => void) | undefined;
  /** When it changes, the content is another one and starts at `initialScale` again. */
  contentKey?: string | undefined;
}

interface Point {
  x: number;
  y: number;
}

type Box = RefObject<HTMLDivElement | null>;

interface ZoomedArea extends ZoomSettings {
  areaRef: Box;
  contentRef: Box;
  /** Scrolls to where the area begins. */
  goToStart: () => void;
}

/** The scale of the content in a scrolling area. What lies under `at`, else in the middle, stays there. */
export function useZoomScale({ areaRef, contentRef, goToStart, ...settings }: ZoomedArea) {
  const { initialScale = 1, minScale = 0.2, maxScale = 2, step = 0.2, onScaleChange } = settings;
  const [scale, setScale] = useState(initialScale);
  const [contentKey, setContentKey] = useState(settings.contentKey);
  if (contentKey !== settings.contentKey) {
    setContentKey(settings.contentKey);
    setScale(initialScale);
  }
  /** Waits until the content has its new size. */
  const scroll = useRef<() => void>(undefined);

  function change(next: number, scrollThen: () => void) {
    if (next === scale) return scrollThen();
    scroll.current = scrollThen;
    setScale(next);
    onScaleChange?.(next);
  }

  function zoomTo(wanted: number, at: Point = middleOf(areaRef.current)) {
    const next = Math.min(Math.max(roundTo2(wanted), minScale), maxScale);
    const corner = cornerOf(contentRef.current);
    const held = { x: (at.x - corner.x) / scale, y: (at.y - corner.y) / scale };
    change(next, () => {
      const { x, y } = cornerOf(contentRef.current);
      areaRef.current?.scrollBy(x + held.x * next - at.x, y + held.y * next - at.y);
    });
  }

  useLayoutEffect(() => {
    scroll.current?.();
    scroll.current = undefined;
  });

  const zoom = {
    scale,
    canZoomIn: scale < maxScale,
    canZoomOut: scale > minScale,
    zoomIn: () => zoomTo(scale + step),
    zoomOut: () => zoomTo(scale - step),
    /** Undoes all zooming and pulling. */
    reset: () => change(initialScale, goToStart),
  };
  return { zoom, zoomTo };
}

const cornerOf = (element: HTMLElement | null): Point => element?.getBoundingClientRect() ?? { x: 0, y: 0 };

function middleOf(element: HTMLElement | null): Point {
  const { x, y } = cornerOf(element);
  return { x: x + (element?.clientWidth ?? 0) / 2, y: y + (element?.clientHeight ?? 0) / 2 };
}
