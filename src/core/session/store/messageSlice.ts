// The messages of the whole shell: toasts that outlive their page, and the count of unread notifications.
import type { ToastItem } from "../../toasts/ToastItem.ts";
import type { SliceTools } from "./SliceTools.ts";

export interface MessageData {
  unreadNotificationCount: number;
  globalToasts: ToastItem[];
}

export function messageSlice({ change }: SliceTools<MessageData>) {
  // When nothing is dropped, the change is empty and the list stays the same object, so readers
  // that select it are not redrawn. Equal length is proof enough, because a filter can drop
  // entries but not swap them.
  const keepToasts = (label: string, isKept: (toast: ToastItem) => boolean) =>
    change(label, ({ globalToasts }) => {
      const kept = globalToasts.filter(isKept);
      return kept.length === globalToasts.length ? {} : { globalToasts: kept };
    });

  return {
    unreadNotificationCount: 0,
    globalToasts: [] as ToastItem[],

    incrementUnreadCount: () =>
      change("app/incrementUnreadCount", (state) => ({
        unreadNotificationCount: state.unreadNotificationCount + 1,
      })),
    resetUnreadCount: () => change("app/resetUnreadCount", { unreadNotificationCount: 0 }),

    // Ids are not compared here, so two toasts may share one, and removeGlobalToast then takes
    // both away.
    addGlobalToast: (toast: ToastItem) =>
      change("app/addGlobalToast", ({ globalToasts }) => ({ globalToasts: [...globalToasts, toast] })),
    removeGlobalToast: (toastId: string) =>
      keepToasts("app/removeGlobalToast", (toast) => toast.toastId !== toastId),
    // Going through keepToasts leaves a list that is already empty untouched.
    clearGlobalToasts: () => keepToasts("app/clearGlobalToasts", () => false),
    /** Called when the page changes. */
    clearRouteScopedToasts: () =>
      keepToasts("app/clearRouteScopedToasts", ({ dismissOnRouteChange }) => dismissOnRouteChange === false),
  };
}
