// Sorts records by columns, as people expect it: "Room 2" before "Room 10", and what is empty last, either way.
import { readColumnValue } from "./readColumnValue.ts";
import type { TableColumn } from "./TableColumn.ts";

export interface ColumnSort {
  id: string;
  desc: boolean;
  /** The column's header, for the filter bar. */
  i18nLabel?: string;
}

interface SortOrder<Item> {
  sorting: readonly ColumnSort[];
  columns: readonly TableColumn<Item>[];
  /** Chinese names stand in the order of their sounds for those who read Chinese. */
  language: string;
}

/**
 * Remembers the longest list that it sorted: while a filter leaves some of those records, they are picked out of the
 * sorted list in its order.
 */
export function createItemSorter<Item>() {
  let last: { order: SortOrder<Item>; items: ReadonlySet<Item>; sorted: readonly Item[] } | undefined;

  return (items: readonly Item[], order: SortOrder<Item>): readonly Item[] => {
    if (isServiceOrder(order)) return items;
    if (last && isSameOrder(last.order, order) && items.every((item) => last?.items.has(item))) {
      const wanted = new Set(items);
      return wanted.size === last.items.size ? last.sorted : last.sorted.filter((item) => wanted.has(item));
    }
    const sorted = sortItems(items, order);
    last = { order, items: new Set(items), sorted };
    return sorted;
  };
}

/** The services have sorted the whole list already, loaded or not. */
export function isServiceOrder<Item>({
  sorting,
  columns,
}: Pick<SortOrder<Item>, "sorting" | "columns">): boolean {
  const [first] = sorting;
  return !first || (!first.desc && columns.some(({ id, meta }) => id === first.id && meta?.isServiceOrder));
}

const isSameOrder = <Item>(a: SortOrder<Item>, b: SortOrder<Item>) =>
  a.sorting === b.sorting && a.columns === b.columns && a.language === b.language;

/** Without a column to sort by the records stay as they are. */
export function sortItems<Item>(
  items: readonly Item[],
  { sorting, columns, language }: SortOrder<Item>,
): readonly Item[] {
  const collator = new Intl.Collator(language, { numeric: true, sensitivity: "base" });
  const sorts = sorting.flatMap(({ id, desc }) => {
    const column = columns.find((candidate) => candidate.id === id);
    return column
      ? [
          {
            direction: desc ? -1 : 1,
            values: items.map((item, index) => readColumnValue(column, item, index)),
          },
        ]
      : [];
  });
  if (sorts.length === 0) return items;
  return items
    .map((item, index) => ({ item, index }))
    .sort((a, b) => {
      for (const { direction, values } of sorts) {
        const difference = compareValues(values[a.index], values[b.index], direction, collator);
        if (difference !== 0) return difference;
      }
      return 0;
    })
    .map(({ item }) => item);
}

function compareValues(a: unknown, b: unknown, direction: number, collator: Intl.Collator): number {
  const [isAEmpty, isBEmpty] = [isEmpty(a), isEmpty(b)];
  if (isAEmpty || isBEmpty) return Number(isAEmpty) - Number(isBEmpty);
  const difference =
    typeof a === "number" && typeof b === "number" ? a - b : collator.compare(String(a), String(b));
  return difference * direction;
}

const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === "" || Number.isNaN(value);
