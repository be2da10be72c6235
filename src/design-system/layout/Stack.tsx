import clsx from "clsx";
import type { ComponentProps } from "react";
import { SPACING } from "../tokens/SPACING.ts";
import styles from "./Stack.module.css";

export type StackProps = ComponentProps<"div"> & {
  $direction?: "vertical" | "horizontal";
  /** The gap between the children. */
  $size?: SPACING;
  /** Spreads the children to both ends. */
  $spaceBetween?: boolean;
  /** Centres the children across the direction, and along it too unless they are spread. */
  $align?: boolean;
};

export function Stack(props: StackProps) {
  const {
    $direction = "vertical",
    $size = SPACING.S_250,
    $spaceBetween,
    $align,
    className,
    ...attributes
  } = props;
  return (
    <div
      className={clsx(
        styles.stack,
        $direction === "horizontal" && styles.horizontal,
        $align && styles.align,
        $spaceBetween && styles.spaceBetween,
        styles[$size],
        className,
      )}
      {...attributes}
    />
  );
}
