/*
 * Sets badges together in one box; `style` is applied inline, on top of the stylesheet's class.
 */
import type { CSSProperties, ReactNode } from "react";
import styles from "./BadgeContainer.module.css";

export type BadgeContainerProps = { children: ReactNode; style?: CSSProperties };

export function BadgeContainer({ children, style }: BadgeContainerProps) {
  return (
    <div className={styles.badges} style={style}>
      {children}
    </div>
  );
}
