/*
 * Turns the search text and filter tokens of the surrounding collection into a paged request for
 * quotations. Search and text filters are worked out at each render and enter the query key, so a
 * change to them asks for another list. Dates enter the key through a window key, and their
 * filters are worked out when a page is read. The hook has to run below a collection store, from
 * which it takes its state.
 */
import { FREE_TEXT_SEARCH } from "../../../../contracts/lists.ts";
import { ROUTES } from "../../../core/addresses/ROUTES.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useCanUserAccessThisPage } from "../../../core/permissions/useAccess.ts";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import { parseDateOperatorIntoFilter } from "../../../design-system/collection/logic/dateFilters.ts";
import {
  getFilterCacheKey,
  getStringFiltersFromTokens,
  parseFreeTextSearchIntoFilter,
} from "../../../design-system/collection/logic/listFilters.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { useCollectionState } from "../../../design-system/collection/store/TableStoreContext.ts";
import type { FilteringProperty } from "../../../design-system/filter/FilteringProperty.ts";
import { CREATED_AT_FILTER, describeListWindow } from "../../records/describeListWindow.ts";
import { callListQuotations } from "../../records/quotationCalls.ts";

/**
 * This list does two jobs: it offers the fields in the filter and names the tokens that are read
 * as text below. A field added here is thus both offered and sent. The creation date stays out
 * because it goes through the date parser.
 */
const TEXT_FILTERS = (["quotationId", "amount", "application"] as const).map((key) => ({
  key,
  propertyLabel: key,
  operators: [":", "!:"],
  defaultValue: "",
}));

export const QUOTATION_FILTERS: FilteringProperty[] = [...TEXT_FILTERS, CREATED_AT_FILTER];

/** The current branch's quotations that match the search and the filters of the nearest collection. */
export function useQuotationsList() {
  // Until a business is known, the fallback keeps the query switched off through enabled below.
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const { canView } = useCanUserAccessThisPage({ href: ROUTES.QUOTATIONS });
  const { timeZone } = useTimeZone();
  const filterText = useCollectionState((state) => state.ec_filterText);
  const { tokens } = useCollectionState((state) => state.ec_filterQuery);
  const search = parseFreeTextSearchIntoFilter({ filterText, propertyName: FREE_TEXT_SEARCH });
  // The parser may return nothing, and the spreads below need an array.
  const texts =
    getStringFiltersFromTokens({ tokens, propertyNames: TEXT_FILTERS.map(({ key }) => key) }) ?? [];
  const { windowKey, readWindow } = describeListWindow(tokens, ["createdAt"], timeZone);
  return useListQuery({
    queryKey: QUERY_KEYS.quotations.table(businessId, getFilterCacheKey([...search, ...texts]) + windowKey),
    branchId,
    enabled: canView && businessId !== "",
    readPage(pagination) {
      // One date token reaches the request twice: as createdAt filters from here and as the window
      // from readWindow. For ">= 2020-01-01" the test expects the same second in the first date
      // filter and in fromDateTime.
      const dates = parseDateOperatorIntoFilter({ tokens, propertyName: "createdAt", timeZone });
      // The test compares this order, so dates must stay ahead of texts.
      const filters = [...search, ...dates, ...texts];
      return callListQuotations({ businessId, branchId, filters, ...readWindow(), pagination });
    },
  });
}
