import clsx from "clsx";
import { type ReactNode, type RefObject, useState } from "react";
import type { AriaDialogProps } from "react-aria/useDialog";
import { Drawer } from "../overlays/Drawer.tsx";
import { Popover } from "../popovers/Popover.tsx";
import { PopoverCard } from "../popovers/PopoverCard.tsx";
import styles from "./dateInput.module.css";

export type DatePickerPanelProps = {
  dialogProps: AriaDialogProps;
  /** The field, under which the calendar opens. */
  fieldRef: RefObject<HTMLElement | null>;
  close: () => void;
  isMobile?: boolean | undefined;
  hasTwoMonths?: boolean | undefined;
  children: ReactNode;
};

/** The open calendar of a date field: below it, or in a drawer. */
export function DatePickerPanel(props: DatePickerPanelProps) {
  const { dialogProps, fieldRef, close, hasTwoMonths, children } = props;
  // The panel stays what it is when the phone is turned.
  const [isDrawer] = useState(props.isMobile);
  if (isDrawer) {
    return (
      <Drawer {...dialogProps} isOpen setOpen={close} drawerHeight={0.6}>
        <div className={styles.drawer}>{children}</div>
      </Drawer>
    );
  }
  return (
    <Popover {...dialogProps} isOpen setOpen={close} triggerRef={fieldRef} placement="bottom end">
      <PopoverCard className={clsx(styles.panel, hasTwoMonths && styles.wide)}>
        <div ref={showChosenDay}>{children}</div>
      </PopoverCard>
    </Popover>
  );
}

/** In a low window, which has no room for a month. The month comes after the panel, which gets its height last. */
function showChosenDay(month: HTMLElement | null) {
  const panel = month?.parentElement;
  if (!panel) return;
  const show = () => month.querySelector("[aria-selected=true]")?.scrollIntoView({ block: "nearest" });
  const sizes = new ResizeObserver(() => requestAnimationFrame(show));
  for (const part of [month, panel]) sizes.observe(part);
  return () => sizes.disconnect();
}
