/*
 * Reads the broadcasts of a business through the shared query cache and derives two lists from the
 * one answer: those that still show by themselves, and those that the inbox keeps.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { BroadcastList } from "../../../../contracts/records/Broadcast.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { callGetBroadcasts } from "./broadcastCalls.ts";

/**
 * One array for as long as there is no data; a new one on each render would make useMemo compute
 * the lists again every time.
 */
const NONE: BroadcastList = { broadcasts: [] };

interface BroadcastsReader {
  /** The business. Without one there is nothing to read. */
  merchantId: string | undefined;
  enabled?: boolean;
}

export function useBroadcasts({ merchantId = "", enabled = true }: BroadcastsReader) {
  const { data, isLoading, isError, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: QUERY_KEYS.broadcasts.list(merchantId),
    queryFn: () => callGetBroadcasts({ merchantId, includeAll: true, limit: 50 }),
    enabled: enabled && merchantId !== "",
  });
  const { broadcasts = NONE.broadcasts } = data ?? NONE;
  // The filter makes a new array, so the sorting leaves the cached one untouched. A broadcast
  // without createdAt counts as 0 and goes last.
  const lists = useMemo(
    () => ({
      /** Those that are to show by themselves. */
      activeBroadcasts: broadcasts.filter(({ viewed, dismissable }) => !viewed || !dismissable),
      /** What the inbox keeps, the newest first. */
      allAnnouncements: broadcasts
        .filter(({ placement }) => placement === "popup_bottom_left")
        .sort((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0)),
    }),
    [broadcasts],
  );
  return { data, isLoading, isError, error, refetch, ...lists };
}
