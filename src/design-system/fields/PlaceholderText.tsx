/*
 * Wraps the text that stands in for a missing value in the placeholder style.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import styles from "./field.module.css";

export function PlaceholderText({ className, ...attributes }: ComponentProps<"span">) {
  return <span className={clsx(styles.placeholder, className)} {...attributes} />;
}
