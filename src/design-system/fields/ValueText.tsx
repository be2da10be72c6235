import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

export type ValueTextProps = ComponentProps<"span"> & {
  $rightAligned?: boolean | undefined;
  $small?: boolean;
};

/** A value that is chosen elsewhere, and looks as if it were typed. */
export function ValueText({ $rightAligned, $small, className, ...attributes }: ValueTextProps) {
  return (
    <span
      className={clsx(
        styles.value,
        $small && clsx(styles.text, styles.small),
        $rightAligned && styles.right,
        className,
      )}
      {...attributes}
    />
  );
}
