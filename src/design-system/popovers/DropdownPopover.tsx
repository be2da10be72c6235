import clsx from "clsx";
import { Popover, type PopoverProps } from "./Popover.tsx";
import styles from "./popover.module.css";

/** A small card for a few controls. */
export function DropdownPopover({ className, ...popover }: PopoverProps) {
  return <Popover {...popover} className={clsx(styles.dropdown, className)} />;
}
