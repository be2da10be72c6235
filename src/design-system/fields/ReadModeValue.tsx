import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

export type ReadModeValueProps = ComponentProps<"button"> & { $rightAligned?: boolean | undefined };

/** The value of a field that is read until somebody presses it. */
export function ReadModeValue({ $rightAligned, className, ...attributes }: ReadModeValueProps) {
  return (
    <button
      type="button"
      className={clsx(styles.value, styles.opens, $rightAligned && styles.right, className)}
      {...attributes}
    />
  );
}
