import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

/** A text that belongs to the value but cannot be changed, such as its currency. */
export function ValueShadow({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={clsx(styles.shadow, className)} {...attributes} />;
}
