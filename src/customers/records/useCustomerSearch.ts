/*
 * Offers a list of customers for a text field: the recent ones while the field is empty, otherwise
 * the pages of a search by the service. The typed text is trimmed and then delayed, and only the
 * delayed text decides which list is shown and what is asked for. Loading, error and empty flags
 * follow the list that is shown. A chosen customer is handed to the recent ones through
 * onCustomerSelected.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { FREE_TEXT_SEARCH, LIST_OPERATOR, type ListKey } from "../../../contracts/lists.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { findNextKey } from "../../core/services/readAllPages.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useDebouncedValue } from "../../design-system/search/useDebouncedValue.ts";
import { callListCustomers } from "./customerCalls.ts";
import type { CustomerSummary } from "./useCustomers.ts";
import { useRecentCustomers } from "./useRecentCustomers.ts";
import { useShouldHideCustomerContacts } from "./useShouldHideCustomerContacts.ts";

const PAGE_SIZE = 20;

/** Finds customers by what is typed. As long as nothing is, it offers the recent ones. */
export function useCustomerSearch(typedText: string) {
  const businessId = useAppContext().business?.businessId;
  // Telephones put a blank behind a word.
  const wanted = typedText.trim();
  // Lags behind `wanted` while somebody types. With "an" typed and "" still here, the recent
  // customers remain in `customers`, but isLoading is already true.
  const text = useDebouncedValue(wanted);
  const showRecentCustomers = text === "";
  // A list that is about to go must not be there to be pressed.
  const isAboutToSearch = wanted !== text && wanted !== "";
  const { query: recentQuery, getRecentCustomers, addToRecentCustomers } = useRecentCustomers();
  const recentCustomers = getRecentCustomers();
  const { maskPhoneIfNeeded, maskEmailIfNeeded } = useShouldHideCustomerContacts();
  const describeContacts = ({ customerPhoneNo, customerEmail }: CustomerSummary) =>
    [
      customerPhoneNo ? maskPhoneIfNeeded(customerPhoneNo) : "",
      customerEmail ? `| ${maskEmailIfNeeded(customerEmail)}` : "",
    ]
      .join(" ")
      .trim();

  const query = useInfiniteQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.SEARCH],
    queryKey: QUERY_KEYS.search.customers(businessId, text),
    // pageParam is undefined for the first page and afterwards the key that findNextKey took from
    // the page before.
    queryFn: ({ pageParam }) =>
      callListCustomers({
        businessId: businessId ?? "",
        filters: [{ key: FREE_TEXT_SEARCH, value: text, operator: LIST_OPERATOR.CONTAINS }],
        pagination: { pageSize: PAGE_SIZE, lastEvaluatedKey: pageParam },
      }),
    initialPageParam: undefined as ListKey | undefined,
    getNextPageParam: findNextKey<ListKey>,
    enabled: Boolean(businessId) && !showRecentCustomers,
  });
  const { data, isFetching, isFetchingNextPage, hasNextPage, fetchNextPage } = query;

  // Memoised so that the joined pages stay the same array until the data or the kind of list
  // changes.
  const customers: CustomerSummary[] = useMemo(
    () => (showRecentCustomers ? recentCustomers : (data?.pages.flatMap(({ result }) => result) ?? [])),
    [showRecentCustomers, recentCustomers, data],
  );

  // The search is disabled while the recent customers are shown, so its own flags would say
  // nothing about that list.
  const shown = showRecentCustomers ? recentQuery : query;
  return {
    customers,
    /** For selects. */
    customerOptions: customers.map((customer) => ({
      data: customer,
      label: customer.customerName || "-",
      value: customer.customerId,
      description: describeContacts(customer),
    })),
    recentCustomers,
    showRecentCustomers,
    isLoading:
      isAboutToSearch || (showRecentCustomers ? recentQuery.isLoading : isFetching && !isFetchingNextPage),
    /** Nothing was found. A search that failed has found out nothing. */
    isEmpty: customers.length === 0 && shown.isSuccess && !isFetching,
    isError: shown.isError,
    error: shown.error,
    // When pages are there already, the next one is asked for and they stay in place. Without any,
    // the shown query is run again from the start.
    retry: () => (data ? fetchNextPage() : shown.refetch()),
    hasNextPage,
    isFetchingNextPage,
    // Can be called as often as a scrolling list likes. Asking for a page during a running fetch
    // would by default cancel that fetch and begin again.
    loadMore: () => void (hasNextPage && !isFetching && fetchNextPage()),
    onCustomerSelected: addToRecentCustomers,
  };
}
