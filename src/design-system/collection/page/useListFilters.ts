/*
 * Turns the search text and the filter tokens in the collection's store into one flat list of
 * filters for a service. The free text comes first, then what describeTokens makes of the tokens,
 * grouped by whether a property holds dates, text or numbers. The result is memoised, and
 * useListRequest rests its own memo and cache key on it.
 */
import { useMemo } from "react";
import { FREE_TEXT_SEARCH, type ListFilter } from "../../../../contracts/lists.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import {
  type FilteringInputType,
  type FilteringProperty,
  isDateInput,
  isNumberInput,
} from "../../filter/FilteringProperty.ts";
import { parseDateOperatorIntoFilter } from "../logic/dateFilters.ts";
import type { FilterToken } from "../logic/FilterQuery.ts";
import {
  getNumberFiltersFromTokens,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "../logic/listFilters.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";

/**
 * What the person searches and filters the nearest collection for, as its service takes it. "The past week" stays the
 * one of the moment in which it was chosen, or the list would never come to rest.
 */
export function useListFilters(filteringProperties: readonly FilteringProperty[]): ListFilter[] {
  const { timeZone } = useTimeZone();
  const filterText = useCollectionState((state) => state.ec_filterText);
  const { tokens } = useCollectionState((state) => state.ec_filterQuery);
  return useMemo(
    () => [
      ...parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH }),
      ...describeTokens(tokens, filteringProperties, timeZone),
    ],
    [filterText, tokens, filteringProperties, timeZone],
  );
}

function describeTokens(
  tokens: readonly FilterToken[],
  filteringProperties: readonly FilteringProperty[],
  timeZone: string,
): ListFilter[] {
  // A property without an input type counts as text. Those with isWindow are left out, since
  // useListRequest sends their range as fromDateTime and toDateTime.
  const namesOf = (isMeant: (inputType: FilteringInputType) => boolean) =>
    filteringProperties.flatMap(({ key, inputType = "text", isWindow }) =>
      isMeant(inputType) && !isWindow ? key : [],
    );
  // Whatever neither check knows is filtered as text, a new input type included.
  const isText = (inputType: FilteringInputType) => !isDateInput(inputType) && !isNumberInput(inputType);
  // Dates are parsed one property at a time, text and numbers for all their names at once; the
  // fallbacks let an absent result add nothing.
  return [
    ...namesOf(isDateInput).flatMap((propertyName) =>
      parseDateOperatorIntoFilter({ tokens, propertyName, timeZone }),
    ),
    ...(getStringFiltersFromTokens({ tokens, propertyNames: namesOf(isText) }) ?? []),
    ...(getNumberFiltersFromTokens({ tokens, propertyNames: namesOf(isNumberInput) }) ?? []),
  ];
}
