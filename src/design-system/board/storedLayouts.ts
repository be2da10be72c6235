// The arrangements of boards in this device's local storage.
import { readLocalItem, saveLocalItem } from "../../core/storage/localItems.ts";
import type { BoardLayoutEntry } from "./boardWidgets.ts";

export const getLayoutKey = (layoutId: string) => `${layoutId}-widgets-layout-v3`;

/** Their boards had half as many columns. */
const OLD_ENDINGS = ["-widgets-layout-v2", "-widgets-layout"];

/** Where there is only an old record, it moves to the present key. */
export function convertOldLayout(layoutId: string): void {
  const key = getLayoutKey(layoutId);
  for (const oldKey of OLD_ENDINGS.map((ending) => layoutId + ending)) {
    const text = readLocalItem(oldKey);
    if (text === null || readLocalItem(key) !== null) continue;
    try {
      const layout = readLayout(JSON.parse(text));
      if (layout === undefined) continue;
      saveLocalItem(key, JSON.stringify(layout.map(doubleColumns)));
      // A full device keeps the old record for another try.
      if (readLocalItem(key) === null) return;
    } catch {
      // Nobody can read it.
    }
    localStorage.removeItem(oldKey);
  }
}

const doubleColumns = ({ columnSpan, columnOffset, ...entry }: BoardLayoutEntry): BoardLayoutEntry => ({
  ...entry,
  columnSpan: columnSpan && columnSpan * 2,
  columnOffset:
    columnOffset &&
    Object.fromEntries(Object.entries(columnOffset).map(([count, start]) => [Number(count) * 2, start * 2])),
});

/** Undefined for anything but a list. What is no entry, and numbers that count no cells, are left out. */
export function readLayout(stored: unknown): BoardLayoutEntry[] | undefined {
  if (!Array.isArray(stored)) return undefined;
  return stored.flatMap((entry) => {
    const { id, columnSpan, rowSpan, columnOffset }: Record<string, unknown> = Object(entry);
    if (typeof id !== "string") return [];
    const offsets = Object.entries(Object(columnOffset)).filter(([, start]) => isCount(start));
    return {
      id,
      ...(isCount(columnSpan) && { columnSpan }),
      ...(isCount(rowSpan) && { rowSpan }),
      ...(offsets.length > 0 && { columnOffset: Object.fromEntries(offsets) as Record<number, number> }),
    };
  });
}

const isCount = (value: unknown): value is number => Number.isInteger(value) && Number(value) >= 0;
