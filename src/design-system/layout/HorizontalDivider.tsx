/*
 * Draws a divider as an empty `div`, with the caller's class joined to its own.
 */
import clsx from "clsx";
import styles from "./HorizontalDivider.module.css";

export type HorizontalDividerProps = { className?: string };

export function HorizontalDivider({ className }: HorizontalDividerProps) {
  return <div className={clsx(styles.divider, className)} />;
}
