import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

export type PopoverWrapperProps = ComponentProps<"div"> & {
  /** In px; mostly the width of the field that opened it. */
  $width?: number;
};

/** The list box that a picker opens below its field. */
export function PopoverWrapper({ $width, className, style, ...attributes }: PopoverWrapperProps) {
  return (
    <div className={clsx(styles.popover, className)} style={{ width: $width, ...style }} {...attributes} />
  );
}
