/*
 * Shows buttons for a stretch of months picked around the selected one and reports the id of a
 * pressed button, while the selection itself stays with the caller.
 */
import { pickStripWindow } from "../../records/months.ts";
import styles from "./overview.module.css";
import type { MonthItem } from "./useMonthChoice.ts";

export interface MonthStripProps {
  items: readonly MonthItem[];
  selectedItem: string;
  onItemSelected(id: string): void;
}

export function MonthStrip({ items, selectedItem, onItemSelected }: MonthStripProps) {
  // A position in the whole list, or -1 if no item has the id.
  const selected = items.findIndex(({ id }) => id === selectedItem);
  return (
    <div className={styles.strip}>
      {pickStripWindow(items, selected).map(({ id, label }) => (
        <button
          key={id}
          type="button"
          className={styles.month}
          aria-pressed={id === selectedItem}
          onClick={() => onItemSelected(id)}
        >
          {label}
        </button>
      ))}
    </div>
  );
}
