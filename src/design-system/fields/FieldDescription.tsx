/*
 * Draws the help text of a field as a styled div, as wide as `$fixedWidth` unless the given style
 * sets another width.
 */
import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import styles from "./field.module.css";

export type FieldDescriptionProps = ComponentProps<"div"> & { $fixedWidth?: CSSProperties["width"] };

export function FieldDescription({ $fixedWidth, className, style, ...attributes }: FieldDescriptionProps) {
  return (
    <div
      className={clsx(styles.description, className)}
      style={{ width: $fixedWidth, ...style }}
      {...attributes}
    />
  );
}
