import type { ReactNode } from "react";
import styles from "./TileGroup.module.css";

export interface TileGroupProps {
  children: ReactNode;
}

/** A few tiles, in as many rows as they need. */
export function TileGroup({ children }: TileGroupProps) {
  return <div className={styles.group}>{children}</div>;
}
