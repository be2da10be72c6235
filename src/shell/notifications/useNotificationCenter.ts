/*
 * Joins the list, its marks and the navigation into one object for the parts that draw the inbox.
 * It passes on what `useNotifications` gives and adds handlers that fill in the recipient from the
 * signed-in user, so that callers hand over a notification's id at most. The two handlers for the
 * whole list reset the unread count before they start their mutation.
 */
import { useNavigate } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import type { MenuItem } from "../../design-system/popovers/MenuItem.ts";
import { useCloseInbox } from "./useCloseInbox.ts";
import { useNotifications } from "./useNotifications.ts";

/** All that the inbox does with notifications, on every screen. */
export function useNotificationCenter() {
  const { currUser } = useAppContext();
  const navigate = useNavigate();
  const closeInbox = useCloseInbox();
  const resetUnreadCount = useAppStore((state) => state.resetUnreadCount);
  const list = useNotifications();
  const { markAllAsRead, isMarkingAllAsRead, achieveAll, isAchievingAll, markSingleNotificationAsRead } =
    list;
  const { businessId, userId } = currUser ?? {};
  // It stays undefined until both ids are known, and the marking handlers then do nothing.
  const recipient = businessId && userId ? { businessId, userId } : undefined;

  function handleMarkAllAsRead() {
    if (!recipient) return;
    // The count in the store is separate from the cached list, so it is reset here, without
    // waiting for the service.
    resetUnreadCount();
    markAllAsRead(recipient);
  }
  function handleArchiveAll() {
    if (!recipient) return;
    resetUnreadCount();
    achieveAll(recipient);
  }
  function handleSingleNotificationAsRead(id: number | undefined) {
    // An id of 0 counts as missing, just like `undefined`.
    if (recipient && id) markSingleNotificationAsRead({ ...recipient, notificationIds: [id] });
  }
  return {
    ...list,
    currUser,
    navigate,
    handleMarkAllAsRead,
    handleArchiveAll,
    handleSingleNotificationAsRead,
    /** A notification's id is its `createdAt`. */
    handleNotificationClick(id: number | undefined) {
      // This closes the inbox and sets the mark, but opens no page; that is left to the caller.
      closeInbox();
      handleSingleNotificationAsRead(id);
    },
    navigateToSettings() {
      closeInbox();
      void navigate(ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS);
    },
    getDropdownItems: (): MenuItem[] => [
      {
        id: "markAllAsRead",
        i18nLabel: "MarkAllAsRead",
        iconName: "read",
        onClick: handleMarkAllAsRead,
        loading: isMarkingAllAsRead,
      },
      {
        id: "archive",
        i18nLabel: "ArchievedAll",
        iconName: "archive",
        onClick: handleArchiveAll,
        loading: isAchievingAll,
      },
    ],
  };
}
