/*
 * Sets the given bar and, below it, the children's `main` card in one common element inside the
 * frame. `isWide` only adds a class to the card, and leaves the bar alone.
 */
import clsx from "clsx";
import type { ReactNode } from "react";
import { Frame } from "../../design-system/frames/Frame.tsx";
import styles from "./CardPage.module.css";

export interface CardPageProps {
  topBar: ReactNode;
  isWide?: boolean;
  children: ReactNode;
}

/** A card below its bar, on every screen. */
export function CardPage({ topBar, isWide, children }: CardPageProps) {
  return (
    <Frame className={styles.frame}>
      <div className={styles.scroll}>
        {topBar}
        <main className={clsx(styles.card, isWide && styles.wide)}>{children}</main>
      </div>
    </Frame>
  );
}
