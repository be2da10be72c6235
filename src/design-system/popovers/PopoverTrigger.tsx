/*
 * Joins a button to a popover through one overlay state. usePopoverTrigger returns a copy of the
 * button that toggles the state, and Popover gets the same state, ref and panel id. The caller may
 * hold the open state through isOpen and onOpenChange, or leave it to the hook with defaultOpen.
 */
import type { CSSProperties, ReactNode } from "react";
import { type OverlayTriggerProps, useOverlayTriggerState } from "react-stately/useOverlayTriggerState";
import { Popover } from "./Popover.tsx";
import type { PopoverLabel, PopoverPosition } from "./PopoverPanel.tsx";
import { type TriggerElement, usePopoverTrigger } from "./usePopoverTrigger.ts";

export type PopoverTriggerProps = OverlayTriggerProps &
  Omit<PopoverPosition, "triggerRef"> &
  Omit<PopoverLabel, "id"> & {
    /** Any button of the kit. A press opens and closes the popover; its own `onPress` is not called. */
    trigger: TriggerElement;
    onPressCallback?: (() => void) | undefined;
    popoverStyle?: CSSProperties | undefined;
    /** What the popover shows. */
    children: ReactNode;
  };

export function PopoverTrigger(props: PopoverTriggerProps) {
  const { trigger, onPressCallback, popoverStyle, isOpen, defaultOpen, onOpenChange, ...popover } = props;
  const state = useOverlayTriggerState({ isOpen, defaultOpen, onOpenChange });
  // The callback runs on every press of the trigger, on one that closes the popover as well as one
  // that opens it.
  const { triggerCopy, triggerRef, panelId } = usePopoverTrigger(trigger, state, () => {
    state.toggle();
    onPressCallback?.();
  });
  return (
    <>
      {triggerCopy}
      <Popover {...popover} id={panelId} state={state} triggerRef={triggerRef} style={popoverStyle} />
    </>
  );
}
