import { useQueryClient } from "@tanstack/react-query";
import { useAppContext, useAppStore } from "../../../core/session/AppContext.ts";
import { usePushForegroundHandler } from "./usePushForegroundHandler.ts";
import { usePushLink } from "./usePushLink.ts";

/** Listens for as long as somebody is signed in. */
export function PushMessages() {
  usePushForegroundHandler({
    incrementUnreadCount: useAppStore((state) => state.incrementUnreadCount),
    queryClient: useQueryClient(),
    addToast: useAppStore((state) => state.addGlobalToast),
    businessId: useAppContext().business?.businessId,
    branchId: useAppStore((state) => state.currBranch?.branchId),
  });
  usePushLink();
  return null;
}
