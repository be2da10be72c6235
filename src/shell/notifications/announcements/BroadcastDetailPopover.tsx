/*
 * Shows one announcement in a drawer on small screens and in a popover beside the trigger on
 * others. The caller owns the open state, and closing the drawer or the card reports false through
 * onOpenChange.
 */
import clsx from "clsx";
import { type RefObject, useRef } from "react";
import { useTessaroScreenBreakpoint } from "../../../core/device/useTessaroScreenBreakpoint.ts";
import { usePresence } from "../../../design-system/behaviour/usePresence.ts";
import { Popover, type PopoverProps } from "../../../design-system/popovers/Popover.tsx";
import styles from "./announcements.module.css";
import { BroadcastCard } from "./BroadcastCard.tsx";
import { FloatingBroadcastDrawer } from "./FloatingBroadcastDrawer.tsx";
import type { BroadcastCardOptions } from "./useBroadcastCard.tsx";

export interface BroadcastDetailPopoverProps extends BroadcastCardOptions {
  /** Beside this it opens. */
  triggerRef: RefObject<HTMLElement | null>;
  isOpen: boolean;
  onOpenChange: (isOpen: boolean) => void;
  placement?: PopoverProps["placement"];
}

/** A whole announcement, for somebody who picked it from the list. */
export function BroadcastDetailPopover(props: BroadcastDetailPopoverProps) {
  const { triggerRef, isOpen, onOpenChange, placement = "left", ...options } = props;
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const ref = useRef<HTMLDivElement>(null);
  // The popover follows isDrawn and not isOpen, so that the card can stay with its closing style
  // while isLeaving holds. Bound to isOpen it would be told to close at once.
  const { isDrawn, isLeaving } = usePresence(isOpen, ref);
  const close = () => onOpenChange(false);
  // This return has to stay below the hooks: the screen can change size between two renders, and
  // their order must not change with it.
  if (isSmallScreen) return <FloatingBroadcastDrawer {...options} isVisible={isOpen} onDismiss={close} />;
  return (
    <Popover isOpen={isDrawn} setOpen={onOpenChange} triggerRef={triggerRef} placement={placement}>
      <div ref={ref} className={clsx(styles.detail, isLeaving && styles.closing)}>
        <BroadcastCard {...options} onDismiss={close} />
      </div>
    </Popover>
  );
}
