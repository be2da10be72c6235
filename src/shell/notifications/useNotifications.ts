/*
 * Loads the signed-in member's notifications, sorts them and hands them out together with the
 * actions that mark them. Components that call the hook share one cached list through the query
 * key, and a mark set by one shows in the others.
 */
import { useQuery } from "@tanstack/react-query";
import { useMemo } from "react";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { callGetNotifications } from "../../core/notifications/notificationCalls.ts";
import { useAppContext } from "../../core/session/AppContext.ts";
import { useNotificationMarks } from "./useNotificationMarks.ts";

/**
 * One shared array keeps the identity of `data` stable while nothing is loaded, so the memo does
 * not run on every render.
 */
const NONE: AppNotification[] = [];

/** What the signed-in member was told, the newest first. */
export function useNotifications() {
  const { currUser } = useAppContext();
  const { businessId = "", userId = "" } = currUser ?? {};
  const {
    data = NONE,
    isFetching,
    refetch,
  } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: QUERY_KEYS.notifications.list(userId, businessId),
    queryFn: async () => (await callGetNotifications({ businessId, userId })).result ?? NONE,
    enabled: businessId !== "" && userId !== "",
  });
  // `toSorted` copies, which leaves the cached array as it is. An entry without `createdAt` counts
  // as 0 and comes last.
  const notifications = useMemo(
    () => data.toSorted((one, other) => (other.createdAt ?? 0) - (one.createdAt ?? 0)),
    [data],
  );
  return {
    notifications,
    isNotificationsFetching: isFetching,
    refresh: refetch,
    ...useNotificationMarks(),
  };
}
