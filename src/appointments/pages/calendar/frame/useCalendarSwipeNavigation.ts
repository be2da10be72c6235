import { type TouchEvent, useRef } from "react";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";

const SHORTEST_SWIPE = 150;
const LONGEST_SWIPE_MS = 500;
/** A grid counts as scrolled to its end when it is this near, in px. */
const EDGE = 20;

/** A swipe moves to the next or previous period, unless the grid under the finger has further to scroll. */
export function useCalendarSwipeNavigation() {
  const { onNextClicked } = useCalendarActions();
  const swipe = useRef<{ x: number; y: number; time: number; isAtStart: boolean; isAtEnd: boolean }>(
    undefined,
  );
  return {
    onTouchStart({ touches, target, currentTarget, timeStamp: time }: TouchEvent) {
      const [touch] = Array.from(touches);
      swipe.current = undefined;
      // What opens above the page is inside for React, but not for a person.
      if (!touch || touches.length > 1 || !(target instanceof Element && currentTarget.contains(target)))
        return;
      const { scrollLeft, scrollWidth, clientWidth } = target.closest("[data-scroller]") ?? currentTarget;
      const isAtEnd = scrollLeft >= scrollWidth - clientWidth - EDGE;
      swipe.current = { x: touch.clientX, y: touch.clientY, time, isAtStart: scrollLeft <= EDGE, isAtEnd };
    },
    onTouchMove({ nativeEvent }: TouchEvent) {
      // The finger drags a tile.
      if (nativeEvent.defaultPrevented) swipe.current = undefined;
    },
    onTouchEnd({ changedTouches, timeStamp }: TouchEvent) {
      const [start, [touch]] = [swipe.current, Array.from(changedTouches)];
      swipe.current = undefined;
      if (!start || !touch || timeStamp - start.time > LONGEST_SWIPE_MS) return;
      const distance = touch.clientX - start.x;
      if (Math.abs(distance) < Math.max(SHORTEST_SWIPE, Math.abs(touch.clientY - start.y))) return;
      if (distance < 0 ? start.isAtEnd : start.isAtStart) onNextClicked(distance < 0);
    },
  };
}
