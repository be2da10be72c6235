// Marks what a member was told as read, or puts it away, and keeps the cached list in step.
import { type QueryKey, useMutation, useQueryClient } from "@tanstack/react-query";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { changeCachedList } from "../../core/cache/cachedLists.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { logger } from "../../core/logging/logger.ts";
import {
  callArchiveAllNotifications,
  callMarkAllNotificationsRead,
  callMarkNotificationsRead,
} from "../../core/notifications/notificationCalls.ts";
import { useTellFailure } from "./useTellFailure.ts";

interface Recipient {
  businessId: string;
  userId: string;
}

/**
 * It must build the same key as the query in `useNotifications`, user first, or the marks would go
 * to a list that nobody shows.
 */
const keyOf = ({ userId, businessId }: Recipient): QueryKey =>
  QUERY_KEYS.notifications.list(userId, businessId);

export function useNotificationMarks() {
  const queryClient = useQueryClient();
  const tellFailure = useTellFailure();
  const refresh = (recipient: Recipient) => queryClient.invalidateQueries({ queryKey: keyOf(recipient) });

  const markAll = useMutation({
    mutationFn: callMarkAllNotificationsRead,
    // The list changes before the service has answered. The ids returned here reach `onError` as
    // its third argument.
    async onMutate(recipient) {
      const queryKey = keyOf(recipient);
      // An answer from before the marks would take them off again.
      await queryClient.cancelQueries({ queryKey });
      // Only what was unread is remembered, so that a failure does not turn older read ones back:
      // with 1 read and 2 and 3 unread, `changed` is [2, 3].
      const unread = queryClient.getQueryData<AppNotification[]>(queryKey)?.filter(({ read }) => !read) ?? [];
      const changed = unread.map(({ createdAt }) => createdAt);
      // With no list in the cache the updater gives `undefined`, and React Query then writes
      // nothing.
      queryClient.setQueryData<AppNotification[]>(queryKey, (list) => list && setRead(list, changed, true));
      return changed;
    },
    // The default covers a failure inside `onMutate` itself, after which there are no ids to take
    // back.
    onError(failure, recipient, changed = []) {
      // The marks are taken off the list as it is now, not replaced by an old copy, so other
      // changes made in the meantime survive.
      queryClient.setQueryData<AppNotification[]>(
        keyOf(recipient),
        (list) => list && setRead(list, changed, false),
      );
      tellFailure(failure);
    },
    // This runs after success and failure alike. Because the promise is returned, the mutation
    // stays pending until the refetch is over.
    onSettled: (_answer, _failure, recipient) => refresh(recipient),
  });

  const archiveAll = useMutation({
    mutationFn: callArchiveAllNotifications,
    // Nothing is changed ahead here: the archived entries leave the list when it is fetched again,
    // and a failure has nothing to undo.
    onSuccess: (_answer, recipient) => refresh(recipient),
    onError: tellFailure,
  });

  const markSome = useMutation({
    mutationFn: callMarkNotificationsRead,
    // The mark is written after the service has agreed, unlike in `markAll`. Taking the ids out
    // leaves the recipient, which the key is built from.
    onSuccess: (_answer, { notificationIds, ...recipient }) =>
      changeCachedList<AppNotification>(queryClient, keyOf(recipient), (list) =>
        setRead(list, notificationIds, true),
      ),
    // The person is on the way to what the message was about; the mark can wait for the next visit.
    onError: (failure) => logger.error("Failed to mark notifications as read", failure),
  });

  return {
    markAllAsRead: markAll.mutate,
    isMarkingAllAsRead: markAll.isPending,
    achieveAll: archiveAll.mutate,
    isAchievingAll: archiveAll.isPending,
    markSingleNotificationAsRead: markSome.mutate,
    isMarkingSingleNotificationAsRead: markSome.isPending,
  };
}

/** Notifications are named by their `createdAt`. */
const setRead = (
  notifications: AppNotification[],
  ids: readonly AppNotification["createdAt"][],
  read: boolean,
): AppNotification[] =>
  notifications.map((notification) =>
    ids.includes(notification.createdAt) ? { ...notification, read } : notification,
  );
