import { type QueryKey, type UseQueryOptions, useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { type ReportReading, toReading } from "./ReportReading.ts";

interface BranchScope {
  businessId: string;
  branchId: string;
}

interface BranchQuestion<Answer> extends Pick<UseQueryOptions, "retry" | "structuralSharing"> {
  getQueryKey: (scope: BranchScope) => QueryKey;
  read: (scope: BranchScope) => Promise<Answer>;
  isWanted?: boolean;
  /** Unix seconds, after which the member may not ask any more. */
  lastSecond?: number;
}

/**
 * What a report reads of the current branch, anew whenever it is opened with an answer that is no longer fresh. A member
 * without a branch has the figures of an empty list. The same record for as long as it says the same.
 */
export function useBranchReading<Answer>(
  question: BranchQuestion<Answer>,
): ReportReading & { data: Answer | undefined } {
  const { getQueryKey, read, isWanted = true, lastSecond = Number.POSITIVE_INFINITY, ...options } = question;
  const businessId = useAppContext().business?.businessId ?? "";
  const branchId = useAppStore((state) => state.currBranch?.branchId) ?? "";
  const scope = { businessId, branchId };
  const isPossible = isWanted && businessId !== "" && branchId !== "";
  const { data, dataUpdatedAt, error, isFetching, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.COLLECTION],
    refetchOnMount: true,
    queryKey: getQueryKey(scope),
    async queryFn() {
      const answer = await read(scope);
      // It may hold less than the answers before it.
      if (nowInSeconds() > lastSecond)
        throw new Error("The right to these figures ended while they were read");
      return answer;
    },
    // Asked at every event, which may come before the page has noticed that the time is over.
    enabled: () => isPossible && nowInSeconds() <= lastSecond,
    // There may be thousands of records: too many for the device's storage.
    meta: { cache: false },
    ...options,
  });
  return useMemo(
    () => ({
      ...toReading({ data, error, isFetching, refetch }),
      data,
      hasAnswer: data !== undefined || branchId === "",
      readAt: Math.floor(dataUpdatedAt / 1000),
      refetch: async () => isPossible && nowInSeconds() <= lastSecond && refetch(),
    }),
    [data, dataUpdatedAt, error, isFetching, refetch, branchId, isPossible, lastSecond],
  );
}
