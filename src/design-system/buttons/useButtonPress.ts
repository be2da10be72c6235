import { useRef } from "react";
import { useButton } from "react-aria/useButton";
import { type ButtonProps, hasLabel } from "./ButtonProps.ts";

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
    },
  };
}
