/*
 * A div that gives a chart its height and the kit's class.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./chart.module.css";

export type ChartContainerProps = ComponentProps<"div"> & {
  /** In px, or any CSS height. */
  $height?: number | string | undefined;
};

/**
 * `style` is spread last, so a `height` in it wins over `$height`.
 */
export function ChartContainer({ $height, className, style, ...attributes }: ChartContainerProps) {
  return (
    <div
      {...attributes}
      className={clsx(styles.container, className)}
      style={{ height: $height, ...style }}
    />
  );
}
