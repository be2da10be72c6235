/*
 * Renders the `th` shared by the header kinds, with its column's width, pinning and position.
 */
import clsx from "clsx";
import type { ComponentProps } from "react";
import { getPinnedColumnStyle } from "../getPinnedColumnStyle.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import styles from "./header.module.css";

export type TableHeaderCellProps = ComponentProps<"th"> & { column: ShownColumn };

/**
 * A caller's class is added to the cell's own, its style wins over the pinned one, and other
 * attributes can replace `scope` and `aria-colindex`.
 */
export function TableHeaderCell({ column, className, style, ...attributes }: TableHeaderCellProps) {
  const pinned = getPinnedColumnStyle(column);
  return (
    <th
      scope="col"
      aria-colindex={column.place}
      className={clsx(
        styles.cell,
        !column.side && styles.free,
        column.definition.meta?.centeredHeader && styles.centered,
        pinned.className,
        className,
      )}
      style={{ ...pinned.style, ...style }}
      {...attributes}
    />
  );
}
