// From the list of widgets to their cells and back. Rows are never stored: each widget drops as far as it can.
import {
  type BoardItemModel,
  getDefaultColumnSpan,
  getDefaultRowSpan,
  getMinColumnSpan,
  getMinRowSpan,
} from "./BoardItemModel.ts";
import { type GridLayout, inReadingOrder } from "./GridLayout.ts";

export function getBoardColumnCount(width: number): number {
  if (width < 688) return 2;
  if (width < 912) return 4;
  return width < 2100 ? 8 : 12;
}

export function createItemsLayout(items: readonly BoardItemModel[], columns: number): GridLayout {
  const floors = Array.from({ length: columns }, () => 0);
  let cursor = 0;
  const placed = items.map((item) => {
    const columnSpan = item.columnSpan ?? getDefaultColumnSpan(item, columns);
    const width = Math.min(columns, Math.max(getMinColumnSpan(item, columns), columnSpan));
    const height = Math.max(getMinRowSpan(item), item.rowSpan ?? getDefaultRowSpan(item));
    const wanted =
      item.columnOffset?.[columns] ??
      findFreeSlot(floors, cursor, width, height) ??
      findFreeSlot(floors, 0, width, height) ??
      cursor;
    const x = wanted < 0 || wanted + width > columns ? 0 : wanted;
    const y = highestOf(floors.slice(x, x + width));
    floors.fill(y + height, x, x + width);
    cursor = x + width;
    return { id: item.id, x, y, width, height };
  });
  return { items: inReadingOrder(placed), columns, rows: highestOf(floors) };
}

/** The first column from `start` on at which the widget makes the board no higher. */
function findFreeSlot(floors: number[], start: number, width: number, height: number): number | undefined {
  for (let x = start; x + width <= floors.length; x++) {
    if (highestOf(floors.slice(x, x + width)) + height <= highestOf(floors)) return x;
  }
  return undefined;
}

const highestOf = (floors: number[]) => Math.max(0, ...floors);

/**
 * Takes the items in the reading order in which they were shown. From the first change on they forget their columns
 * at other widths, which would no longer fit.
 */
export function applyLayoutToItems<Data>(
  items: readonly BoardItemModel<Data>[],
  layout: GridLayout,
  changedId?: string,
): BoardItemModel<Data>[] {
  let isChanged = false;
  return inReadingOrder(layout.items).map(({ id, x, width, height }, index) => {
    const item = items.find((candidate) => candidate.id === id);
    if (item === undefined) throw new Error("Invariant violation: no layout item matches given id.");
    isChanged ||= id !== items[index]?.id || id === changedId;
    return {
      ...item,
      columnOffset: { ...(isChanged ? {} : item.columnOffset), [layout.columns]: x },
      ...(id === changedId && { columnSpan: width, rowSpan: height }),
    };
  });
}

/** One drop target for each cell. */
export function createPlaceholdersLayout(rows: number, columns: number): GridLayout {
  const items = Array.from({ length: rows * columns }, (_, cell) => {
    const [x, y] = [cell % columns, Math.floor(cell / columns)];
    return { id: `board-placeholder-${y}-${x}`, x, y, width: 1, height: 1 };
  });
  return { items, columns, rows };
}
