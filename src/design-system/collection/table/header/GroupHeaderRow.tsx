/*
 * Merges neighbouring columns with the same group name into one wide header cell. Only neighbours
 * are merged, so a group with another column between its members appears twice.
 */
import clsx from "clsx";
import { columnWidthCss } from "../columnWidths.ts";
import type { ShownColumn } from "../layOutColumns.ts";
import styles from "./header.module.css";

export interface GroupHeaderRowProps {
  columns: readonly ShownColumn[];
}

/** Stands above the headers where a column belongs to a group. */
export function GroupHeaderRow({ columns }: GroupHeaderRowProps) {
  const groups: { name: string | undefined; ids: string[] }[] = [];
  for (const { id, definition } of columns) {
    const name = definition.meta?.headerGroup;
    const last = groups.at(-1);
    // Columns without a group merge too, under an undefined name: name, phone and email with the
    // last two in "Contacts" give two cells, spanning 1 and 2 columns.
    if (last && last.name === name) last.ids.push(id);
    else groups.push({ name, ids: [id] });
  }
  // A table without named groups gets no extra row.
  if (!groups.some(({ name }) => name)) return null;
  return (
    <tr className={styles.row}>
      {groups.map(({ name, ids }) => (
        <th
          key={ids[0]}
          scope="colgroup"
          colSpan={ids.length}
          className={clsx(styles.cell, styles.centered)}
          style={{ width: `calc(${ids.map(columnWidthCss).join(" + ")})` }}
        >
          <span className={styles.name}>{name}</span>
        </th>
      ))}
    </tr>
  );
}
