import { type QueryKey, useInfiniteQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { ListAnswer, ListKey, ListPagination } from "../../../../contracts/lists.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { completePage, findNextKey } from "../../../core/services/readAllPages.ts";
import { DEFAULT_PAGINATION } from "../logic/listFilters.ts";
import { readForExport } from "../logic/readForExport.ts";
import type { ListSource } from "./ListSource.ts";

interface ListDescription<Item> {
  /** Ends with the filters: each set of them is a list of its own. */
  queryKey: QueryKey;
  readPage(pagination: ListPagination): Promise<ListAnswer<Item>>;
  enabled: boolean;
  /** For a branch's own list. It joins the key, and no other branch's rows stand in while this one's load. */
  branchId?: string | undefined;
  /** Without one the list is read anew with every visit. */
  cachePolicy?: CACHE_POLICY;
  /** Read anew with every visit and every return to the window, however fresh the policy finds it. */
  isAlwaysRefetched?: boolean;
  /** With a policy too. */
  isReadOnEveryVisit?: boolean;
}

const WITH_EVERY_VISIT = {
  ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
  refetchOnMount: "always",
} as const;

const ALWAYS = { refetchOnMount: "always", refetchOnWindowFocus: "always" } as const;

/** A list that its service gives page by page, for a `CollectionPage`. */
export function useListQuery<Item>(description: ListDescription<Item>): ListSource<Item> {
  const { readPage, enabled, branchId, cachePolicy } = description;
  const queryKey = withBranch(description.queryKey, branchId);
  const readAfter = async (lastEvaluatedKey?: ListKey) =>
    completePage(await readPage({ ...DEFAULT_PAGINATION, lastEvaluatedKey }));
  const query = useInfiniteQuery({
    ...(cachePolicy ? CACHE_POLICY_OPTIONS[cachePolicy] : WITH_EVERY_VISIT),
    ...(description.isAlwaysRefetched && ALWAYS),
    ...(description.isReadOnEveryVisit && { refetchOnMount: "always" }),
    queryKey,
    queryFn: ({ pageParam }) => readAfter(pageParam),
    initialPageParam: undefined as ListKey | undefined,
    getNextPageParam: findNextKey<ListKey>,
    // A search leaves what is there until it has found something.
    placeholderData: (shown, shownQuery) =>
      isSameButForFilters(queryKey, shownQuery?.queryKey) ? shown : undefined,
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
    fetchAllForExport: (onProgress) => readForExport(readAfter, onProgress),
  };
}

const withBranch = (key: QueryKey, branchId: string | undefined): QueryKey =>
  branchId === undefined || key.slice(0, -1).includes(branchId) ? key : key.toSpliced(-1, 0, branchId);

const isSameButForFilters = (key: QueryKey, other: QueryKey = []) =>
  JSON.stringify(key.slice(0, -1)) === JSON.stringify(other.slice(0, -1));
