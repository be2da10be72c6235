import type { ReactNode } from "react";
import styles from "./frame.module.css";

/** Fills its parent, as the pages of the signed-out do. */
export function FillFrame({ children }: { children: ReactNode }) {
  return <div className={styles.fill}>{children}</div>;
}
