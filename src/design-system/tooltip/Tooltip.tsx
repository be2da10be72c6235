import { type ReactNode, type RefObject, useRef } from "react";
import { mergeProps } from "react-aria/mergeProps";
import { useOverlayPosition } from "react-aria/useOverlayPosition";
import { useTooltip } from "react-aria/useTooltipTrigger";
import { createPortal } from "react-dom";
import type { TooltipTriggerState } from "react-stately/useTooltipTriggerState";
import { findAppLayout } from "../overlays/appLayout.ts";
import { OVERLAY_Z_INDEX } from "../tokens/OVERLAY_Z_INDEX.ts";
import { Text } from "../typography/Text.tsx";
import styles from "./Tooltip.module.css";

export type TooltipProps = {
  state: TooltipTriggerState;
  /** The element that the tooltip explains. */
  triggerRef: RefObject<Element | null>;
  id?: string;
  children: ReactNode;
};

/** Shown while its state is open, above everything else and out of reach of whatever clips its trigger. */
export function Tooltip(props: TooltipProps) {
  return props.state.isOpen ? createPortal(<Bubble {...props} />, findAppLayout()) : null;
}

function Bubble({ state, triggerRef, children, ...attributes }: TooltipProps) {
  const bubble = useRef<HTMLDivElement>(null);
  const { tooltipProps } = useTooltip(attributes, state);
  const { overlayProps } = useOverlayPosition({
    targetRef: triggerRef,
    overlayRef: bubble,
    offset: 10,
    onClose: () => state.close(true),
  });
  return (
    <div
      {...mergeProps(tooltipProps, overlayProps)}
      // Stays readable for a screen reader while a dialog hides the rest of the page.
      data-react-aria-top-layer
      ref={bubble}
      className={styles.tooltip}
      style={{ ...overlayProps.style, zIndex: OVERLAY_Z_INDEX.tooltip }}
    >
      <Text>{children}</Text>
    </div>
  );
}
