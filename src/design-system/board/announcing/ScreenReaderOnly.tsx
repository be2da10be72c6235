/*
 * Draws a span in the unseen style, keeping the caller's class and attributes.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./ScreenReaderOnly.module.css";

export function ScreenReaderOnly({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={clsx(styles.unseen, className)} {...attributes} />;
}
