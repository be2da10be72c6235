/*
 * Draws a layout as a CSS grid of equally wide columns. Each item becomes one cell, keyed by its
 * id and placed by its coordinates, and the caller's render function fills it.
 */
import type { ReactNode } from "react";
import styles from "./BoardGrid.module.css";
import type { GridLayout, GridLayoutItem } from "./GridLayout.ts";

export interface BoardGridProps {
  layout: GridLayout;
  /** Lies under the items, and places itself with `toGridArea`. */
  background?: ReactNode;
  children: (item: GridLayoutItem) => ReactNode;
}

export function BoardGrid({ layout, background, children }: BoardGridProps) {
  return (
    <div className={styles.grid} style={{ gridTemplateColumns: `repeat(${layout.columns}, minmax(0, 1fr))` }}>
      {background}
      {layout.items.map((item) => (
        <div key={item.id} className={styles.cell} style={{ gridArea: toGridArea(item) }}>
          {children(item)}
        </div>
      ))}
    </div>
  );
}

/**
 * Grid lines count from 1, cells from 0: x 2, y 0, width 2, height 1 gives `1 / 3 / span 1 / span
 * 2`.
 */
export const toGridArea = ({ x, y, width, height }: Omit<GridLayoutItem, "id">) =>
  `${y + 1} / ${x + 1} / span ${height} / span ${width}`;
