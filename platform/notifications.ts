// What the members of a business are told, each with marks of their own.
import type { NotificationAction } from "../contracts/notifications.ts";
import type { AppNotification } from "../contracts/records/AppNotification.ts";
import type { Member } from "../contracts/records/Member.ts";
import type { RecordStore, Shelf } from "./RecordStore.ts";
import { Refusal } from "./Refusal.ts";

interface StoredNotification extends AppNotification {
  createdAt: number;
  archived?: boolean;
}

type Recipient = Pick<Member, "businessId" | "userId">;

export const shelfOfNotifications = (store: RecordStore): Shelf<StoredNotification> =>
  store.shelf("notifications");

/**
 * Both ids are in the scope, so a user who belongs to two businesses has separate notifications in
 * each.
 */
export const scopeOfNotifications = ({ businessId, userId }: Recipient) => `${businessId}|${userId}`;

export function notify(
  store: RecordStore,
  recipient: Recipient,
  notification: Omit<AppNotification, "notificationId" | "createdAt">,
  now: number,
): StoredNotification {
  const shelf = shelfOfNotifications(store);
  const scope = scopeOfNotifications(recipient);
  let createdAt = now;
  // The time is also the key within the scope, so a taken one is moved on instead of overwritten:
  // with 100 and 101 in use, a notification at 100 is stored as 102.
  while (shelf.get(scope, String(createdAt)) !== undefined) createdAt += 1;
  const notificationId = `${scope}|${createdAt}`;
  return shelf.put(scope, String(createdAt), { ...notification, notificationId, createdAt }, createdAt);
}

const MARKS: Record<NotificationAction["operationId"], Partial<StoredNotification>> = {
  markAllAsRead: { read: true },
  archivedAll: { archived: true },
  setRead: { read: true },
};

export function changeMarks(store: RecordStore, recipient: Recipient, action: NotificationAction): void {
  // Checked at run time, and for own names only: "toString" would otherwise be found on the
  // prototype.
  if (!Object.hasOwn(MARKS, action.operationId)) throw new Refusal(400, "No such operation");
  const marks = MARKS[action.operationId];
  const shelf = shelfOfNotifications(store);
  const scope = scopeOfNotifications(recipient);
  store.together(() => {
    for (const notification of shelf.list(scope)) {
      const { createdAt } = notification;
      // The two operations for all touch the whole scope, while setRead picks by createdAt, which
      // notify keeps unique there.
      const isMeant = action.operationId !== "setRead" || action.notificationTimestamp.includes(createdAt);
      // Written under the same key, so it replaces the entry. The new marks go last to win, and
      // marks set earlier stay.
      if (isMeant) shelf.put(scope, String(createdAt), { ...notification, ...marks });
    }
  });
}
