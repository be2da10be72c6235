import clsx from "clsx";
import type { CSSProperties } from "react";
import { columnInsetCss, columnWidthCss } from "./columnWidths.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import styles from "./table.module.css";

/** How wide a cell is, and where it stays while the others scroll. */
export const getPinnedColumnStyle = ({ id, side, isEdge }: ShownColumn) => ({
  className: clsx(
    side && styles.pinned,
    side && (side === "left" ? styles.left : styles.right),
    isEdge && (side === "left" ? styles.leftEdge : styles.rightEdge),
  ),
  style: { width: columnWidthCss(id), ...(side && { "--inset": columnInsetCss(id) }) } as CSSProperties,
});
