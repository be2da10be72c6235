// What the stores of detail pages have in common: who works where, and what the page has to say.
import type { Branch } from "../../../contracts/records/Branch.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import type { StoreTools } from "./StoreTools.ts";

export interface PageContext {
  branch: Branch | null;
  business: Business | null;
  currUser: Member | null;
}

export const PAGE_STORE_BASE_STATE: PageContext = { branch: null, business: null, currUser: null };

export interface PageContextActions {
  onBusinessUpdated(business: Business | null): void;
  onUserUpdated(user: Member | null): void;
  onBranchUpdated(branch: Branch | null): void;
}

export interface PageStoreBaseSlice extends PageContextActions {
  notifications: ToastItem[];
  /** A message whose id is listed already changes nothing. */
  onAddNotifications(toast: ToastItem): void;
  onNotificationsDismissed(toastId: string): void;
}

export function createPageStoreBaseSlice({
  set,
}: Pick<StoreTools<PageContext & PageStoreBaseSlice>, "set">): PageStoreBaseSlice {
  return {
    ...createPageContextActions({ set }),
    notifications: [],
    onAddNotifications: (toast) =>
      set(
        ({ notifications }) => {
          if (!notifications.some(({ toastId }) => toastId === toast.toastId)) notifications.push(toast);
        },
        false,
        "defaultForm/onAddNotifications",
      ),
    onNotificationsDismissed: (toastId) =>
      set(
        (state) => {
          state.notifications = state.notifications.filter((toast) => toast.toastId !== toastId);
        },
        false,
        "defaultForm/onNotificationsDismissed",
      ),
  };
}

export function createPageContextActions({ set }: Pick<StoreTools<PageContext>, "set">): PageContextActions {
  const change = (label: keyof PageContextActions, context: Partial<PageContext>) =>
    set((state) => void Object.assign(state, context), false, `defaultForm/${label}`);
  return {
    onBusinessUpdated: (business) => change("onBusinessUpdated", { business }),
    onUserUpdated: (currUser) => change("onUserUpdated", { currUser }),
    onBranchUpdated: (branch) => change("onBranchUpdated", { branch }),
  };
}
