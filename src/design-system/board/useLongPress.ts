import { type DOMAttributes, useEffect, useRef } from "react";

const LONG_PRESS_MS = 500;
/** In px: a finger is never quite still. */
const TOLERANCE = 10;

/** Handlers for an element. The long press does not also press what lies under it. */
export function useLongPress(onLongPress: (() => void) | undefined): DOMAttributes<HTMLElement> {
  const press = useRef({ x: 0, y: 0, timer: 0, wasLong: false }).current;
  const stop = () => clearTimeout(press.timer);
  useEffect(() => () => clearTimeout(press.timer), [press]);
  return {
    // While capturing, since buttons keep their presses to themselves.
    onPointerDownCapture({ target, currentTarget, button, clientX, clientY, nativeEvent }) {
      stop();
      press.wasLong = false;
      // What opens above the page is inside for React, but not for a person.
      const isInside = target instanceof Element && currentTarget.contains(target);
      if (!onLongPress || button !== 0 || !isInside || isOnScrollbar(target, nativeEvent)) return;
      Object.assign(press, { x: clientX, y: clientY });
      press.timer = window.setTimeout(() => {
        press.wasLong = true;
        target.dispatchEvent(new PointerEvent("pointercancel", { bubbles: true }));
        onLongPress();
      }, LONG_PRESS_MS);
    },
    onPointerMoveCapture({ clientX, clientY }) {
      if (Math.max(Math.abs(clientX - press.x), Math.abs(clientY - press.y)) > TOLERANCE) stop();
    },
    onPointerUpCapture: stop,
    onPointerCancelCapture: stop,
    onPointerLeave: stop,
    onKeyDownCapture() {
      press.wasLong = false;
    },
    onContextMenuCapture: (event) => press.wasLong && event.preventDefault(),
    onClickCapture(event) {
      if (!press.wasLong) return;
      press.wasLong = false;
      event.preventDefault();
      event.stopPropagation();
    },
  };
}

const isOnScrollbar = ({ clientWidth, clientHeight }: Element, { offsetX, offsetY }: MouseEvent) =>
  clientWidth > 0 && (offsetX > clientWidth || offsetY > clientHeight);
