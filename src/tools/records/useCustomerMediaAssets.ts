/*
 * Reads one customer's files through an infinite query and joins the loaded pages into a single
 * array, handed back beside the rest of the query's state.
 */
import { useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callListAssets } from "./mediaCalls.ts";

/** The files that belong to a customer, page by page, the newest first. */
export function useCustomerMediaAssets(businessId: string | undefined, customerId: string | undefined) {
  const { data, ...query } = useInfiniteQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: QUERY_KEYS.media.byCustomer(businessId, customerId),
    queryFn: ({ pageParam: lastKey }) =>
      callListAssets({ businessId: businessId ?? "", customerId: customerId ?? "", lastKey }),
    initialPageParam: null as string | null,
    // A null or undefined lastKey tells the query that no page follows, so hasNextPage turns
    // false.
    getNextPageParam: ({ lastKey }) => lastKey,
    enabled: Boolean(businessId && customerId),
  });
  // Memoised on data, so the array keeps its identity across renders.
  const assets = useMemo(() => data?.pages.flatMap((page) => page.assets) ?? [], [data]);
  return { assets, ...query };
}
