import { createContext, useContext } from "react";
import type { FilterQuery } from "../collection/logic/FilterQuery.ts";
import type { FilteringOption, FilteringProperty } from "./FilteringProperty.ts";

export interface TessaroFilterProps {
  /** "bar" for toolbars, anything else for phones. */
  variant?: string;
  /** Nothing is drawn while this is false. */
  isOpen?: boolean;
  query?: FilterQuery;
  onChange(query: FilterQuery): void;
  filteringProperties: readonly FilteringProperty[];
  /** The values of all select properties. */
  filteringOptions?: readonly FilteringOption[];
  /** What the list is sorted by, for the bar. */
  sortingProps?: FilterSorting;
}

interface FilterSorting {
  /** The column; without one nothing is sorted. */
  id?: string;
  desc?: boolean;
  /** Shown as it is. */
  i18nLabel?: string;
  onSortingRemoved?(id: string): void;
  onDirectionToggled?(): void;
}

export interface FilterContextValue {
  /** The place of the filter whose editor is open. */
  openedToken: number | undefined;
  setOpenedToken(index: number | undefined): void;
  /** The list of properties to filter by is open. */
  isSelectQueryKeyOpened: boolean;
  setOpenSelectQueryKey(isOpen: boolean): void;
  query: FilterQuery;
  setQuery(next: FilterQuery | ((query: FilterQuery) => FilterQuery)): void;
  sortingProps: FilterSorting | undefined;
  props: TessaroFilterProps;
}

export const FilterContext = createContext<FilterContextValue | undefined>(undefined);

export function useTessaroFilter(): FilterContextValue {
  const value = useContext(FilterContext);
  if (!value) throw new Error("useTessaroFilter must be used within an TessaroFilterProvider");
  return value;
}
