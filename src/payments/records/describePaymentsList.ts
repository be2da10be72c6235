// What the payments list asks its service for.
import { FREE_TEXT_SEARCH, type ListFilter } from "../../../contracts/lists.ts";
import type { FilterQuery } from "../../design-system/collection/logic/FilterQuery.ts";
import {
  getFilterCacheKey,
  getNumberFiltersFromTokens,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "../../design-system/collection/logic/listFilters.ts";
import { describeListWindow } from "./describeListWindow.ts";
import { onlyOfMember } from "./paymentRights.ts";

interface PaymentsSearch {
  filterQuery: FilterQuery;
  filterText: string;
  timeZone: string;
  /** Of a member who sees only their own payments. */
  ownUserId?: string | undefined;
}

const TEXT_KEYS = [
  "customerId",
  "customerName",
  "status",
  "memberIds",
  "paymentModes",
  "paymentLocation",
  "billPlzId",
  "bookingId",
  "paymentId",
  "note",
  "purpose",
];

export function describePaymentsList({ filterQuery, filterText, timeZone, ownUserId }: PaymentsSearch) {
  const tokens = filterQuery.tokens.filter(
    ({ propertyKey, value }) => value && !(ownUserId && propertyKey === "memberIds"),
  );
  const filters: ListFilter[] = [
    ...parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH }),
    ...(getStringFiltersFromTokens({ tokens, propertyNames: TEXT_KEYS }) ?? []),
    ...(getNumberFiltersFromTokens({ tokens, propertyNames: ["amount"] }) ?? []),
    ...onlyOfMember(ownUserId),
  ];
  const { windowKey, readWindow } = describeListWindow(tokens, ["createdBetween", "createdAt"], timeZone);
  return { filters, filterKey: getFilterCacheKey(filters) + windowKey, readWindow };
}
