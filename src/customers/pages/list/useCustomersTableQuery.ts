import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { useAppContext } from "../../../core/session/AppContext.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { FilterQuery } from "../../../design-system/collection/logic/FilterQuery.ts";
import { getFilterCacheKey } from "../../../design-system/collection/logic/listFilters.ts";
import { describeListFilters } from "../../../design-system/collection/page/describeListFilters.ts";
import { useListQuery } from "../../../design-system/collection/page/useListQuery.ts";
import { callListCustomers } from "../../records/customerCalls.ts";
import { CUSTOMER_FILTERS } from "./CUSTOMER_FILTERS.ts";

interface ChosenFilters {
  filterQuery: FilterQuery;
  filterText: string;
}

/** The customers that match, in the order of their names. */
export function useCustomersTableQuery({ filterQuery, filterText }: ChosenFilters) {
  const { timeZone } = useTimeZone();
  const businessId = useAppContext().business?.businessId ?? "";
  const filteringProperties = CUSTOMER_FILTERS;
  const filters = describeListFilters({ filterQuery, filterText, filteringProperties, timeZone });
  return useListQuery({
    queryKey: QUERY_KEYS.customers.table(businessId, getFilterCacheKey(filters)),
    readPage: (pagination) => callListCustomers({ businessId, filters, pagination }),
    enabled: businessId !== "",
  });
}
