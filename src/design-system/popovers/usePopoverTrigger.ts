import { cloneElement, type ReactElement, useRef } from "react";
import { useOverlayTrigger } from "react-aria/useOverlayTrigger";
import type { OverlayTriggerState } from "react-stately/useOverlayTriggerState";
import type { ButtonProps } from "../buttons/ButtonProps.ts";

/** Any button of the kit. */
export type TriggerElement = ReactElement<ButtonProps>;

/** Gives a copy of the trigger that calls `onPress` in place of its own handler, and what its panel needs. */
export function usePopoverTrigger(trigger: TriggerElement, state: OverlayTriggerState, onPress: () => void) {
  const ownRef = useRef<HTMLButtonElement>(null);
  const triggerRef = trigger.props.buttonRef ?? ownRef;
  const { triggerProps, overlayProps } = useOverlayTrigger({ type: "dialog" }, state, triggerRef);
  return {
    triggerCopy: cloneElement(trigger, {
      ...triggerProps,
      isActive: state.isOpen,
      ...trigger.props,
      buttonRef: triggerRef,
      onPress,
    }),
    triggerRef,
    panelId: overlayProps.id,
  };
}
