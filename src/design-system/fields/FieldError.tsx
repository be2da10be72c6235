/*
 * Draws the error text of a field as a styled div; a width in the given style wins over
 * `$fixedWidth`.
 */
import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import styles from "./field.module.css";

export type FieldErrorProps = ComponentProps<"div"> & { $fixedWidth?: CSSProperties["width"] };

export function FieldError({ $fixedWidth, className, style, ...attributes }: FieldErrorProps) {
  return (
    <div className={clsx(styles.error, className)} style={{ width: $fixedWidth, ...style }} {...attributes} />
  );
}
