/*
 * Gives a popover the looks of a menu and an optional width.
 */
import clsx from "clsx";
import { Popover, type PopoverProps } from "./Popover.tsx";
import styles from "./popover.module.css";

export type MenuPopoverProps = PopoverProps & {
  /** In px. */
  width?: number | undefined;
};

/** The panel of a menu. */
export function MenuPopover({ width, className, style, ...popover }: MenuPopoverProps) {
  // `style` is spread last, so a `width` in it wins.
  return <Popover {...popover} className={clsx(styles.menu, className)} style={{ width, ...style }} />;
}
