/*
 * Turns wheel and touch events over an area into calls of `zoomTo` with a new scale and the point
 * to zoom at. The current scale is read at the time of the event, so the listeners need not be
 * attached again whenever it changes.
 */
import { type RefObject, useEffect } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

interface ZoomTarget {
  areaRef: RefObject<HTMLDivElement | null>;
  scale: number;
  zoomTo: (scale: number, at: { x: number; y: number }) => void;
  /** Without Ctrl as well. */
  zoomsByWheel?: boolean | undefined;
}

/** Two fingers on a screen or a touchpad, and the mouse wheel with Ctrl, which browsers report alike. */
export function useZoomGestures({ areaRef, scale, zoomTo, zoomsByWheel }: ZoomTarget) {
  const readScale = useStableCallback(() => scale);
  const zoom = useStableCallback(zoomTo);

  useEffect(() => {
    const area = areaRef.current;
    if (!area) return;
    let pinch: { distance: number; scale: number } | undefined;

    function onWheel(event: WheelEvent) {
      if (!event.ctrlKey && !zoomsByWheel) return;
      event.preventDefault();
      // The exponent makes equal turns up and down cancel out. With Ctrl, a `deltaY` of -100
      // multiplies the scale by about 2.72, without it by about 1.11.
      zoom((readScale() ?? 1) * Math.exp(-event.deltaY / (event.ctrlKey ? 100 : 1000)), event);
    }
    function onTouchStart({ touches }: TouchEvent) {
      const fingers = readFingers(touches);
      // With fewer than two fingers this becomes undefined, which ends the pinch.
      pinch = fingers && { distance: fingers.distance, scale: readScale() ?? 1 };
    }
    function onTouchMove(event: TouchEvent) {
      const fingers = readFingers(event.touches);
      if (!pinch || !fingers) return;
      event.preventDefault();
      // Measured from the start of the pinch, not from the last move: fingers that go from 100 to
      // 150 px apart turn scale 1 into 1.5.
      zoom((pinch.scale * fingers.distance) / pinch.distance, fingers.middle);
    }

    // React's own listeners may not keep the page itself from zooming.
    const leaving = new AbortController();
    const options = { passive: false, signal: leaving.signal };
    area.addEventListener("wheel", onWheel, options);
    area.addEventListener("touchstart", onTouchStart, options);
    area.addEventListener("touchmove", onTouchMove, options);
    return () => leaving.abort();
  }, [areaRef, readScale, zoom, zoomsByWheel]);
}

function readFingers([first, second]: TouchList) {
  if (!first || !second) return undefined;
  return {
    distance: Math.hypot(first.clientX - second.clientX, first.clientY - second.clientY),
    middle: { x: (first.clientX + second.clientX) / 2, y: (first.clientY + second.clientY) / 2 },
  };
}
