import type { CSSProperties, ReactNode } from "react";
import styles from "./layout.module.css";

export type MasonryLayoutProps = { columns?: number; children?: ReactNode };

/** Fills one column after the other with things of any height. Phones show one column. */
export function MasonryLayout({ columns = 2, children }: MasonryLayoutProps) {
  return (
    <div className={styles.masonry} style={{ "--columns": columns } as CSSProperties}>
      {children}
    </div>
  );
}
