import { useMemo } from "react";
import { useFilter } from "react-aria/useFilter";
import type { ListState } from "react-stately/useListState";

type SearchedList<Item> = { state: ListState<Item>; filterValue: string; searchable?: boolean | undefined };

/**
 * The same list with those options alone whose text holds the filter, in any case and with any accents. An underscore
 * reads as a blank.
 */
export function useSearchableSelectState<Item>(list: SearchedList<Item>): ListState<Item> {
  const { state, filterValue, searchable = true } = list;
  const { collection: all, selectionManager, disabledKeys } = state;
  const { contains } = useFilter({ sensitivity: "base" });
  // Phones put a blank behind a word that they suggest.
  const filter = searchable ? readBlanks(filterValue).trim() : "";
  const collection = useMemo(
    () => (filter && all.filter?.((text) => contains(readBlanks(text), filter))) || all,
    [all, filter, contains],
  );
  return { collection, disabledKeys, selectionManager: selectionManager.withCollection(collection) };
}

const readBlanks = (text: string) => text.replaceAll("_", " ");
