import type { CSSProperties } from "react";
import styles from "./Fab.module.css";

/** For a button that floats above a page, in a row counted from the bottom; 2 is the lowest. */
export const placeFab = (row: number): { className: string | undefined; style: CSSProperties } => ({
  className: styles.fab,
  style: { "--fab-row": row } as CSSProperties,
});
