import { useMemo } from "react";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { FilteringProperty } from "../../filter/FilteringProperty.ts";
import { getDateRangeFromTokens } from "../logic/dateFilters.ts";
import { getFilterCacheKey } from "../logic/listFilters.ts";
import { useCollectionState } from "../store/TableStoreContext.ts";
import { useListFilters } from "./useListFilters.ts";

/**
 * `useListFilters` for a list that is asked for by a window of time. The first property with `isWindow` that is
 * filtered by gives its ends; without one they are absent. `cacheKey` ends the key of the list.
 */
export function useListRequest(filteringProperties: readonly FilteringProperty[]) {
  const { timeZone } = useTimeZone();
  const filters = useListFilters(filteringProperties);
  const { tokens } = useCollectionState((state) => state.ec_filterQuery);
  return useMemo(() => {
    const [range] = filteringProperties.flatMap(
      ({ key, isWindow }) =>
        (isWindow && getDateRangeFromTokens({ tokens, propertyName: key, timeZone })) || [],
    );
    return {
      request: { filters, fromDateTime: range?.start, toDateTime: range?.end },
      cacheKey: getFilterCacheKey(filters) + (range ? `|${range.start}|${range.end}` : ""),
    };
  }, [filters, tokens, filteringProperties, timeZone]);
}
