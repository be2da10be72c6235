/*
 * Shares one context value with the parts of a filter: the query and callbacks that the page
 * passes in, and two local states for what is open. A change of the query goes up through onChange
 * and comes back as a new prop.
 */
import { type ReactNode, useEffect, useState } from "react";
import { EMPTY_FILTER_QUERY } from "../collection/logic/FilterQuery.ts";
import { FilterContext, type FilterContextValue, type TessaroFilterProps } from "./FilterContext.ts";
import { prepareFilterParts } from "./lateFilterParts.tsx";

export type TessaroFilterProviderProps = TessaroFilterProps & { children: ReactNode };

/** Holds which editor of a filter is open. The query belongs to the page. */
export function TessaroFilterProvider({ children, ...props }: TessaroFilterProviderProps) {
  const { query = EMPTY_FILTER_QUERY, onChange, sortingProps } = props;
  const [openedToken, setOpenedToken] = useState<number>();
  const [isSelectQueryKeyOpened, setOpenSelectQueryKey] = useState(false);
  // The empty list runs this once per mount, after the first render.
  useEffect(prepareFilterParts, []);
  const value: FilterContextValue = {
    openedToken,
    setOpenedToken,
    isSelectQueryKeyOpened,
    setOpenSelectQueryKey,
    query,
    // An updater is resolved here against the query of this render, so onChange receives a
    // finished query and never a function.
    setQuery: (next) => onChange(typeof next === "function" ? next(query) : next),
    sortingProps,
    props,
  };
  return <FilterContext value={value}>{children}</FilterContext>;
}
