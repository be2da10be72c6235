import clsx from "clsx";
import { columnInsetCss, columnWidthCss } from "./columnWidths.ts";
import type { ShownColumn } from "./layOutColumns.ts";
import styles from "./table.module.css";

/** How wide a cell is, and where it stays while the others scroll. */
export const getPinnedColumnStyle = ({ id, side, isEdge }: ShownColumn) => ({
  className: clsx(side && styles.pinned, isEdge && (side === "left" ? styles.leftEdge : styles.rightEdge)),
  style: { width: columnWidthCss(id), ...(side && { [side]: columnInsetCss(id) }) },
});
