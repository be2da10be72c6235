import clsx from "clsx";
import type { ComponentProps, CSSProperties } from "react";
import type { FieldSize } from "./FieldSize.ts";
import styles from "./field.module.css";

export type FieldContainerProps = ComponentProps<"div"> & {
  $fixedWidth?: CSSProperties["width"];
  /** `false` makes it as wide as what it holds. */
  $fullWidth?: boolean;
  $size?: FieldSize;
  $hasLabel?: boolean;
};

/** The column of a field: label, box, help and error. */
export function FieldContainer(props: FieldContainerProps) {
  const { $fixedWidth, $fullWidth = true, $size, $hasLabel, className, style, ...attributes } = props;
  return (
    <div
      className={clsx(
        styles.field,
        $size && styles[$size],
        !$fullWidth && styles.fitted,
        $hasLabel && styles.labelled,
        className,
      )}
      style={{ width: $fixedWidth, ...style }}
      {...attributes}
    />
  );
}
