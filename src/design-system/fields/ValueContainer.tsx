import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

/** The row inside the box: slots, prefix, value, suffix and buttons. */
export function ValueContainer({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={clsx(styles.row, className)} {...attributes} />;
}
