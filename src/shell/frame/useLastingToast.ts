import { useAppStore } from "../../core/session/AppContext.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

/** For a message that is still there on the page that follows. */
export function useLastingToast() {
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (toast: Partial<ToastItem>): void =>
    addToast({ toastId: createRandomId(), dismissOnRouteChange: false, ...toast });
}
