/*
 * Draws a list in which plain strings are set in small, subtle text, while other nodes are left as
 * they are and bring their own typography. Children.map supplies the keys.
 */
import { Children, type ReactNode } from "react";
import { Text } from "../typography/Text.tsx";
import styles from "./PlainBulletList.module.css";

export type PlainBulletListProps = { items: readonly ReactNode[] };

export function PlainBulletList({ items }: PlainBulletListProps) {
  return (
    <ul className={styles.list}>
      {Children.map(items, (item) => (
        <li className={styles.item}>
          {typeof item === "string" ? (
            <Text $preset="pSmall" $colorTheme="subtle">
              {item}
            </Text>
          ) : (
            item
          )}
        </li>
      ))}
    </ul>
  );
}
