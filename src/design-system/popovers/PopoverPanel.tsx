import clsx from "clsx";
import type { CSSProperties, ReactNode, RefObject } from "react";
import { useRef } from "react";
import { UNSAFE_PortalProvider } from "react-aria/PortalProvider";
import type { Placement } from "react-aria/useOverlayPosition";
import { Popover as FloatingPanel } from "react-aria-components/Popover";
import { findAppLayout } from "../overlays/appLayout.ts";
import { useOverlayLayer } from "../overlays/useOverlayLayer.ts";
import { useReturnFocus } from "../overlays/useReturnFocus.ts";
import styles from "./popover.module.css";
import { useTriggerId } from "./useTriggerId.ts";

/** Where a panel stands beside the element that opened it. */
export type PopoverPosition = {
  /** The element beside which the panel opens. */
  triggerRef: RefObject<HTMLElement | null>;
  popoverRef?: RefObject<HTMLElement | null> | undefined;
  placement?: Placement | undefined;
  /** The gap to the trigger in px, 8 if nothing else is said. */
  offset?: number | undefined;
  crossOffset?: number | undefined;
  /** Takes the opposite side where there is no room. */
  shouldFlip?: boolean | undefined;
  /** Leaves the page usable, and the focus where it is. */
  isNonModal?: boolean | undefined;
};

export type PopoverLabel = {
  id?: string | undefined;
  /** What opened the panel names it otherwise. */
  "aria-label"?: string | undefined;
  "aria-labelledby"?: string | undefined;
};

export type PopoverPanelProps = PopoverPosition &
  PopoverLabel & {
    /** The stacking layer; the panel lies higher when something higher is open already. */
    layer: number;
    onClose: () => void;
    className?: string | undefined;
    style?: CSSProperties | undefined;
    children: ReactNode;
  };

/** The open panel behind every kind of popover. Escape and a press elsewhere close it. */
export function PopoverPanel(props: PopoverPanelProps) {
  const { layer: ownLayer, onClose, className, style, children, ...position } = props;
  const layer = useOverlayLayer(ownLayer);
  const ownRef = useRef<HTMLElement>(null);
  const popoverRef = props.popoverRef ?? ownRef;
  useReturnFocus(popoverRef);
  const triggerId = useTriggerId(props.triggerRef);
  if (layer === undefined) return null;
  return (
    <UNSAFE_PortalProvider getContainer={findAppLayout}>
      <FloatingPanel
        aria-labelledby={props["aria-label"] ? undefined : triggerId}
        {...position}
        isOpen
        onOpenChange={(isOpen) => isOpen || onClose()}
        ref={popoverRef}
        // React would pass it on to what the popover belongs to, such as a row that can be pressed.
        onClick={(event) => event.stopPropagation()}
        className={clsx(styles.panel, className)}
        style={{ ...style, zIndex: layer }}
      >
        {children}
      </FloatingPanel>
    </UNSAFE_PortalProvider>
  );
}
