/*
 * Turns the search text and the filter tokens into one flat array of filters for a service. The
 * page's properties are grouped by input type into dates, text and numbers, and each group goes to
 * its own parser along with all tokens.
 */
import { FREE_TEXT_SEARCH, type ListFilter } from "../../../../contracts/lists.ts";
import {
  type FilteringInputType,
  type FilteringProperty,
  isDateInput,
} from "../../filter/FilteringProperty.ts";
import { parseDateOperatorIntoFilter } from "../logic/dateFilters.ts";
import type { FilterQuery } from "../logic/FilterQuery.ts";
import {
  getNumberFiltersFromTokens,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "../logic/listFilters.ts";

interface ChosenFilters {
  filterText: string;
  filterQuery: FilterQuery;
  filteringProperties: readonly FilteringProperty[];
  timeZone: string;
}

/** What a person searches and filters for, as services take it. */
export function describeListFilters({
  filterText,
  filterQuery: { tokens },
  filteringProperties,
  timeZone,
}: ChosenFilters): ListFilter[] {
  // A property without an `inputType` counts as text. With { key: "visits", inputType: "number" },
  // `namesOf(isNumber)` gives ["visits"] and `namesOf(isText)` gives [].
  const namesOf = (isMeant: (inputType: FilteringInputType) => boolean) =>
    filteringProperties.flatMap(({ key, inputType = "text" }) => (isMeant(inputType) ? key : []));
  const isNumber = (inputType: FilteringInputType) => inputType === "number";
  // Takes whatever is neither date nor number, so "select" properties are handled as text.
  const isText = (inputType: FilteringInputType) => !isDateInput(inputType) && !isNumber(inputType);
  return [
    ...parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH }),
    ...namesOf(isDateInput).flatMap((propertyName) =>
      parseDateOperatorIntoFilter({ tokens, propertyName, timeZone }),
    ),
    ...(getStringFiltersFromTokens({ tokens, propertyNames: namesOf(isText) }) ?? []),
    ...(getNumberFiltersFromTokens({ tokens, propertyNames: namesOf(isNumber) }) ?? []),
  ];
}
