/*
 * Draws the native input that holds a typed value. Only the small size adds a class, so medium and
 * large look the same here; their difference comes from the box.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import type { FieldSize } from "./FieldSize.ts";
import styles from "./field.module.css";

export type InputValueProps = ComponentProps<"input"> & {
  $rightAligned?: boolean | undefined;
  $size?: FieldSize | undefined;
};

export function InputValue({ $rightAligned, $size, className, ...attributes }: InputValueProps) {
  return (
    <input
      className={clsx(
        styles.value,
        $size === "small" && styles.small,
        $rightAligned && styles.right,
        className,
      )}
      {...attributes}
    />
  );
}
