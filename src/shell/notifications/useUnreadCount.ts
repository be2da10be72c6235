/*
 * Counts the loaded notifications that are not marked as read.
 */
import { useNotifications } from "./useNotifications.ts";

export const useUnreadCount = (): number =>
  useNotifications().notifications.filter(({ read }) => !read).length;
