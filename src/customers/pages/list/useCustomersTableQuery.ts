/*
 * Joins the page's search and filters to the paged reading of customers. The same filters go into
 * the cache key and into the request, so a changed filter leads to another cache entry instead of
 * overwriting the last one.
 */
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { getFilterCacheKey } from "../../../design-system/collection/logic/listFilters.ts";
import { useListFilters } from "../../../design-system/collection/page/useListFilters.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { callListCustomers } from "../../records/customerCalls.ts";
import { CUSTOMER_FILTERS } from "./CUSTOMER_FILTERS.ts";

/** The customers that match what the page searches and filters for, in the order of their names. */
export function useCustomersTableQuery() {
  // The empty id stands for no business, and `enabled` holds the query back until there is one.
  const businessId = useAppContext().business?.businessId ?? "";
  const filters = useListFilters(CUSTOMER_FILTERS);
  return useListQuery({
    queryKey: QUERY_KEYS.customers.table(businessId, getFilterCacheKey(filters)),
    readPage: (pagination) => callListCustomers({ businessId, filters, pagination }),
    enabled: businessId !== "",
  });
}
