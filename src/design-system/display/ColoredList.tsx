/*
 * Puts each item into a list element, under a class for the chosen colour. Children.map supplies
 * the keys, so callers may pass plain strings or elements without one.
 */
import clsx from "clsx";
import { Children, type ReactNode } from "react";
import styles from "./ColoredList.module.css";

export type ColoredListProps = {
  items: readonly ReactNode[];
  color?: "neutral" | "brand" | "success" | "warning" | "danger" | "info";
};

/** A list whose items each have a coloured edge. */
export function ColoredList({ items, color = "neutral" }: ColoredListProps) {
  return (
    <ul className={clsx(styles.list, styles[color])}>
      {Children.map(items, (item) => (
        <li className={styles.item}>{item}</li>
      ))}
    </ul>
  );
}
