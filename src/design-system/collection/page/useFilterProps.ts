/*
 * Joins the filter query and sorting held in the collection's store with the properties and
 * options that the caller offers, and gives the props of a filter bar.
 */
import { useShallow } from "zustand/react/shallow";
import type { TessaroFilterProps } from "../../filter/FilterContext.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import type { ColumnDefinition } from "../table/ColumnDefinition.ts";
import { nameColumn } from "../table/nameColumn.ts";

/** The filters of the nearest collection, with what it is sorted by. */
export function useFilterProps(
  columns: readonly ColumnDefinition[],
  offered: Pick<TessaroFilterProps, "filteringProperties" | "filteringOptions">,
): TessaroFilterProps {
  // The selector builds a new object at each call; without the shallow comparison it would look
  // changed each time.
  const { query, onChange, sorting, sort } = useCollectionState(
    useShallow((state) => ({
      query: state.ec_filterQuery,
      onChange: state.ec_onFilterQueryChange,
      sorting: state.t_sorting,
      sort: state.t_onSortingChange,
    })),
  );
  const [first] = sorting;
  // With nothing sorted, first is undefined: no column matches, the label stays undefined and the
  // spread below adds nothing.
  const column = columns.find(({ id }) => id === first?.id);
  return {
    variant: "bar",
    query,
    onChange,
    filteringProperties: offered.filteringProperties,
    filteringOptions: offered.filteringOptions,
    sortingProps: {
      ...first,
      i18nLabel: column && nameColumn(column),
      onSortingRemoved: (removed) => sort((sorts) => sorts.filter(({ id }) => id !== removed)),
      // Flips the first sort alone: name ascending, then phone descending becomes both descending.
      onDirectionToggled: () =>
        sort((sorts) => sorts.map((entry, place) => (place === 0 ? { ...entry, desc: !entry.desc } : entry))),
    },
  };
}
