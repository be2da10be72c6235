import { type PointerEvent, useRef } from "react";
import { useButton } from "react-aria/useButton";
import { type ButtonProps, hasLabel } from "./ButtonProps.ts";

/** How far a hand that holds still may move a pointer. */
const STEADY_PX = 8;

/** Presses by mouse, touch, Enter and Space. `data-pressed` is on the element while it is held down. */
export function useButtonPress(props: ButtonProps) {
  const ownRef = useRef<HTMLButtonElement>(null);
  const ref = props.buttonRef ?? ownRef;
  const { isDisabled = false, $isLoading: isBusy = false } = props;
  const { buttonProps, isPressed } = useButton(
    {
      ...props,
      isDisabled: isDisabled || isBusy,
      "aria-label": props["aria-label"] ?? (hasLabel(props) ? undefined : props.buttonName),
    },
    ref,
  );
  return {
    ref,
    buttonProps: {
      ...buttonProps,
      // A disabled element loses its focus, so a busy one only says that it is.
      disabled: isDisabled,
      "aria-disabled": isBusy || buttonProps["aria-disabled"],
      "data-pressed": isPressed || undefined,
      onPointerDown(event: PointerEvent<HTMLButtonElement>) {
        // No click ends a touch on a disabled element, and React Aria would go on waiting for it.
        if (isDisabled) return;
        buttonProps.onPointerDown?.(event);
        // A press on the button's tooltip arrives here too.
        const isOnButton = event.currentTarget.contains(event.target as Node);
        if (event.button === 0 && isOnButton) keepPress(event);
      },
    },
  };
}

/**
 * Pages move while they are pressed: a notice arrives, or an error appears under the field that loses its focus. A
 * button that has gone from under a pointer which stayed in its place is pressed all the same.
 */
function keepPress(down: PointerEvent<HTMLButtonElement>) {
  const button = down.currentTarget;
  const listening = new AbortController();
  function finish(up: globalThis.PointerEvent) {
    if (up.pointerId !== down.pointerId) return;
    listening.abort();
    const [x, y] = [up.clientX, up.clientY];
    const hasStayed = Math.hypot(x - down.clientX, y - down.clientY) <= STEADY_PX;
    const { left, right, top, bottom } = button.getBoundingClientRect();
    const isUnderPointer = left <= x && x <= right && top <= y && y <= bottom;
    // What has opened over it meanwhile, or put it away, was the answer to the press.
    const isOffered = button.checkVisibility() && !button.closest("[inert]");
    if (up.type === "pointerup" && hasStayed && !isUnderPointer && isOffered) button.click();
  }
  for (const type of ["pointerup", "pointercancel"] as const) {
    addEventListener(type, finish, { signal: listening.signal });
  }
}
