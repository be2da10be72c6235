// What a member is told, and the marks of it. Failures are the callers' to handle.
import type { ListAnswer, ListRequest } from "../../../contracts/lists.ts";
import type { NotificationAction } from "../../../contracts/notifications.ts";
import type { AppNotification } from "../../../contracts/records/AppNotification.ts";
import { getAuthHeaders } from "../identity/getAuthHeaders.ts";
import { logger } from "../logging/logger.ts";
import { accountApi } from "../services/serviceClients.ts";
import { takeAnswer, takeBody } from "../services/takeAnswer.ts";

interface Recipient {
  businessId: string;
  userId: string;
}

/**
 * What is left after the two ids is the request body, so paging and filters travel there and the
 * ids in the path.
 */
export async function callGetNotifications({
  businessId,
  userId,
  ...body
}: Recipient & Pick<ListRequest, "pagination" | "filters">): Promise<ListAnswer<AppNotification>> {
  logger.debug("[api] getting notifications");
  // The headers are awaited while the arguments are built, so if they cannot be had, no request
  // goes out and the caller gets that failure.
  return takeBody(
    accountApi.POST("/b/{businessId}/u/{userId}/notification", {
      params: { path: { businessId, userId } },
      body,
      headers: await getAuthHeaders(),
    }),
  );
}

export async function callSendTestNotification({ businessId, userId }: Recipient): Promise<AppNotification> {
  return takeBody(
    accountApi.POST("/b/{businessId}/u/{userId}/notification/test", {
      params: { path: { businessId, userId } },
      headers: await getAuthHeaders(),
    }),
  );
}

/**
 * Carries no ids, since the action covers the whole list of the recipient.
 */
export const callMarkAllNotificationsRead = (recipient: Recipient) =>
  changeMarks(recipient, { operationId: "markAllAsRead" });

export const callArchiveAllNotifications = (recipient: Recipient) =>
  changeMarks(recipient, { operationId: "archivedAll" });

/** A notification's id is its `createdAt`. */
export const callMarkNotificationsRead = ({
  notificationIds,
  ...recipient
}: Recipient & { notificationIds: number[] }) =>
  changeMarks(recipient, { operationId: "setRead", notificationTimestamp: notificationIds });

/**
 * The three ways to change marks share this endpoint and differ only in the action, whose
 * operationId names the change. The answer is awaited but not returned: a caller learns of success
 * by the promise resolving and has to fetch the list again to see the new marks.
 */
async function changeMarks({ businessId, userId }: Recipient, action: NotificationAction): Promise<void> {
  await takeAnswer(
    accountApi.POST("/b/{businessId}/u/{userId}/notifications/action", {
      params: { path: { businessId, userId } },
      body: action,
      headers: await getAuthHeaders(),
    }),
  );
}
