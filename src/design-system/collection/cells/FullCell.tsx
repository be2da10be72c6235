import type { ReactNode } from "react";
import styles from "./FullCell.module.css";

/** Lays an editor over its whole cell. */
export const FullCell = ({ children }: { children: ReactNode }) => (
  <div data-editor className={styles.full}>
    {children}
  </div>
);
