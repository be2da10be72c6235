import { useQuery, useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { useAppContext, useAppStore } from "../session/AppContext.ts";
import { OPTION_STATUS_BY_QUERY_STATUS } from "../values/OPTION_STATUS_BY_QUERY_STATUS.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "./CACHE_POLICY.ts";
import { createListWriter } from "./createListWriter.ts";
import type { HeldList } from "./HeldList.ts";

/** Reads, looks up and writes a list that is held whole. `held` is a constant; the functions stay the same while the list does. */
export function useHeldList<Item extends object>(held: HeldList<Item>) {
  const queryClient = useQueryClient();
  const businessId = useAppContext().business?.businessId;
  const branchId = useAppStore((state) => (held.isOfBranch ? state.currBranch?.branchId : ""));
  const place = useMemo(
    () => (businessId && branchId !== undefined ? { businessId, branchId } : undefined),
    [businessId, branchId],
  );
  const { data, status, error, isFetching, isLoading, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    queryKey: held.key(businessId, branchId),
    queryFn: async () => (place ? held.list(place) : []),
    enabled: place !== undefined,
    meta: { cache: !held.isSecret },
  });
  const writer = useMemo(() => createListWriter(queryClient, held, place), [queryClient, held, place]);
  const lookUp = useMemo(() => lookUpIn(data ?? [], held.idField), [data, held]);

  return {
    /** Absent until they are loaded. */
    items: data,
    /** False while the business or the branch is not known: nothing can be read then. */
    hasPlace: place !== undefined,
    ...lookUp,
    ...writer,
    /** What every accessor hands on about its reading. */
    reading: {
      optionStatus: OPTION_STATUS_BY_QUERY_STATUS[status],
      error,
      isFetching,
      isLoading,
      refetch,
      refreshData: refetch,
    },
  };
}

/** All readers of one list share its index. */
const indexes = new WeakMap<object, Map<unknown, unknown>>();

function lookUpIn<Item>(items: readonly Item[], idField: keyof Item) {
  function getById(id: string | null | undefined): Item | null {
    if (!id) return null;
    const index = indexes.get(items) ?? new Map(items.map((item) => [item[idField], item]));
    indexes.set(items, index);
    return (index.get(id) as Item | undefined) ?? null;
  }
  return {
    getById,
    /** In the order of the ids; those that are not there are left out. */
    getByIds: (ids: readonly string[] = []): Item[] => ids.flatMap((id) => getById(id) ?? []),
  };
}
