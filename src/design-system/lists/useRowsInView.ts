import { defaultRangeExtractor, type Range, useVirtualizer } from "@tanstack/react-virtual";
import { type RefObject, useMemo } from "react";
import type { AriaListBoxOptions } from "react-aria/useListBox";
import type { ListState } from "react-stately/useListState";

type RowsInViewOptions<Item> = {
  state: ListState<Item>;
  listRef: RefObject<HTMLElement | null>;
  isEnabled: boolean;
  /** In px. */
  rowHeight: number;
};

/** Finds the rows of a long list that are in view, and tells the keyboard where all the others lie. */
export function useRowsInView<Item>(options: RowsInViewOptions<Item>) {
  const { state, listRef, isEnabled, rowHeight } = options;
  const { collection, selectionManager } = state;
  const findIndex = (key: typeof selectionManager.focusedKey) =>
    key === null ? undefined : collection.getItem(key)?.index;
  const focused = findIndex(selectionManager.focusedKey);
  const rows = useVirtualizer({
    enabled: isEnabled,
    count: collection.size,
    getScrollElement: () => listRef.current,
    getItemKey: (index) => collection.at(index)?.key ?? index,
    estimateSize: () => rowHeight,
    overscan: 5,
    // The first drawing shows what was chosen already, before anything is measured.
    initialRect: { width: 0, height: LIST_HEIGHT },
    initialOffset: () =>
      Math.max(0, (findIndex(selectionManager.firstSelectedKey) ?? 0) * rowHeight - LIST_HEIGHT / 2),
    rangeExtractor: (range) => withRow(focused, range),
  });

  const layoutDelegate: AriaListBoxOptions<Item>["layoutDelegate"] = useMemo(
    () => ({
      getItemRect(key) {
        const row = rows.measurementsCache[collection.getItem(key)?.index ?? -1];
        return row ? { x: 0, y: row.start, width: 0, height: row.size } : null;
      },
      getVisibleRect: () => ({
        x: 0,
        y: listRef.current?.scrollTop ?? 0,
        width: 0,
        height: listRef.current?.clientHeight ?? 0,
      }),
      getContentSize: () => ({ width: 0, height: rows.getTotalSize() }),
    }),
    [rows, collection, listRef],
  );
  return { rows, layoutDelegate };
}

const LIST_HEIGHT = 300;

/** The row with the focus stays drawn wherever it is: the focus would be lost with it. */
function withRow(row: number | undefined, range: Range): number[] {
  const rows = defaultRangeExtractor(range);
  return row === undefined || rows.includes(row) ? rows : [...rows, row].sort((one, other) => one - other);
}
