/*
 * Answers push messages that arrive while the dashboard is open. The hook registers a listener
 * inside an effect and gives React what `listenToPushClient` returns as the cleanup, so the
 * listener is renewed when one of the handler's values changes. An event first raises the unread
 * count and marks cached queries as stale, then deals with the sound, and ends in a toast if there
 * is text to show.
 */
import type { QueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { QUERY_KEYS } from "../../../core/cache/QUERY_KEYS.ts";
import { extractNotificationContent } from "../../../core/notifications/extractNotificationContent.ts";
import {
  isNotificationSoundEnabled,
  playNotificationSound,
} from "../../../core/notifications/notificationSound.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { listenToPushClient } from "./listenToPushClient.ts";

interface PushForegroundHandler {
  incrementUnreadCount: () => void;
  queryClient: QueryClient;
  addToast: (toast: ToastItem) => void;
  businessId: string | undefined;
  branchId: string | undefined;
}

/** Tells of push messages in the dashboard's own way while it is open, and fetches what they are about. */
export function usePushForegroundHandler(handler: PushForegroundHandler): void {
  const { incrementUnreadCount, queryClient, addToast, businessId, branchId } = handler;
  useEffect(
    () =>
      listenToPushClient((event) => {
        event.preventDefault?.();
        incrementUnreadCount();
        void queryClient.invalidateQueries({ queryKey: QUERY_KEYS.notifications.all });
        // Without both ids no booking key can be built, so only the notifications are refreshed.
        if (businessId && branchId) {
          const { listByBranch, comingThisWeek, recentlyUpdated, withSpecialStatus } = QUERY_KEYS.bookings;
          // These three builders take the branch first, while `listByBranch` takes the business
          // first; swapped ids would build a key that matches nothing in the cache.
          const aroundNow = [comingThisWeek, recentlyUpdated, withSpecialStatus];
          for (const queryKey of [
            listByBranch(businessId, branchId),
            ...aroundNow.map((buildKey) => buildKey(branchId, businessId)),
          ]) {
            void queryClient.invalidateQueries({ queryKey });
          }
        }
        playNotificationSound(isNotificationSoundEnabled());
        const { title, body } = extractNotificationContent(event);
        // An event without any text has still been counted and has refreshed the lists; it only
        // gets no toast.
        if (!title && !body) return;
        // The random part of the id keeps two toasts of the same second apart.
        addToast({
          toastId: `push-${nowInSeconds()}-${createRandomId()}`,
          title,
          children: body,
          color: "information",
          iconName: "info",
        });
      }),
    [incrementUnreadCount, queryClient, addToast, businessId, branchId],
  );
}
