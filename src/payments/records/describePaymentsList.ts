// What the payments list asks its service for.
import { FREE_TEXT_SEARCH, type ListFilter } from "../../../contracts/lists.ts";
import type { FilterQuery } from "../../design-system/collection/logic/FilterQuery.ts";
import {
  getFilterCacheKey,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "../../design-system/collection/logic/listFilters.ts";
import type { FilteringProperty } from "../../design-system/filter/FilteringProperty.ts";
import { describeListWindow } from "./describeListWindow.ts";
import { onlyOfMember } from "./paymentRights.ts";

interface PaymentsSearch {
  /** Of two windows the last counts. */
  filteringProperties: readonly FilteringProperty[];
  filterQuery: FilterQuery;
  filterText: string;
  timeZone: string;
  /** Of a member who sees only their own payments. */
  ownUserId?: string | undefined;
}

export function describePaymentsList(search: PaymentsSearch) {
  const { filteringProperties, filterQuery, filterText, timeZone, ownUserId } = search;
  // Tokens without a value go first, so that an empty one cannot stand in for a later one of the
  // same key. For an own-only member, memberIds tokens go too, since onlyOfMember sets that filter
  // below.
  const tokens = filterQuery.tokens.filter(
    ({ propertyKey, value }) => value && !(ownUserId && propertyKey === "memberIds"),
  );
  // A property without isWindow counts as a plain filter, so each key ends up on just one side.
  const namesOf = (isMeant: boolean) =>
    filteringProperties.flatMap(({ key, isWindow = false }) => (isWindow === isMeant ? key : []));
  const filters: ListFilter[] = [
    ...parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH }),
    ...(getStringFiltersFromTokens({ tokens, propertyNames: namesOf(false) }) ?? []),
    ...onlyOfMember(ownUserId),
  ];
  // describeListWindow takes the first property that yields a range, so the names are reversed to
  // let the last one count.
  const { windowKey, readWindow } = describeListWindow(tokens, namesOf(true).toReversed(), timeZone);
  // The window is not among the filters. Without windowKey, lists of different dates would share
  // one key.
  return { filters, filterKey: getFilterCacheKey(filters) + windowKey, readWindow };
}
