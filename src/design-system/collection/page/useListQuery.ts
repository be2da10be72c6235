import { type QueryKey, useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { ListAnswer, ListKey, ListPagination } from "../../../../contracts/lists.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { DEFAULT_PAGINATION } from "../logic/listFilters.ts";
import { readForExport } from "../logic/readForExport.ts";
import type { ListSource } from "./ListSource.ts";

interface ListDescription<Item> {
  /** Ends with the filters: each set of them is a list of its own. */
  queryKey: QueryKey;
  readPage(pagination: ListPagination): Promise<ListAnswer<Item>>;
  enabled: boolean;
}

/** A list that its service gives page by page, for a `CollectionPage`. It is read anew with every visit. */
export function useListQuery<Item>({ queryKey, readPage, enabled }: ListDescription<Item>): ListSource<Item> {
  const readAfter = (lastEvaluatedKey?: ListKey) => readPage({ ...DEFAULT_PAGINATION, lastEvaluatedKey });
  const query = useInfiniteQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    refetchOnMount: "always",
    queryKey,
    queryFn: ({ pageParam }) => readAfter(pageParam),
    initialPageParam: undefined as ListKey | undefined,
    // An empty record stands for no key.
    getNextPageParam: ({ pagination: { lastEvaluatedKey: key } }) => (key?.id ? key : undefined),
    // A search leaves what is there until it has found something.
    placeholderData: (shown, shownQuery) =>
      isSameBusiness(queryKey, shownQuery?.queryKey) ? shown : undefined,
    enabled,
  });
  const pages = query.data?.pages;
  const data = useMemo(() => pages?.flatMap(({ result }) => result) ?? [], [pages]);
  return {
    data,
    allCount: pages?.[0]?.totalCount ?? 0,
    isLoading: query.isPending || query.isPlaceholderData,
    isFetching: query.isFetching,
    error: query.isFetchNextPageError ? null : query.error,
    refetch: query.refetch,
    fetchNextPage: () => query.fetchNextPage({ cancelRefetch: false }),
    hasNextPage: query.hasNextPage && !query.isPlaceholderData,
    isFetchingNextPage: query.isFetchingNextPage,
    isFetchNextPageError: query.isFetchNextPageError,
    /** From the first page on: what is loaded may be minutes old. */
    fetchAllForExport: (onProgress) => readForExport({ readPage: readAfter, onProgress }),
  };
}

const isSameBusiness = (key: QueryKey, other: QueryKey = []) =>
  JSON.stringify(key.slice(0, -1)) === JSON.stringify(other.slice(0, -1));
