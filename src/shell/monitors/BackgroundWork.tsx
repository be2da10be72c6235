/*
 * Handles push messages that arrive while the app is open, and brings up the imports left from
 * before. Both hang on this component being mounted; it draws nothing of its own.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useAppContext, useAppStore } from "../../core/session/AppContext.ts";
import { readLocalItem } from "../../core/storage/localItems.ts";
import { STARTED_IMPORTS_KEY } from "../../core/storage/STARTED_IMPORTS_KEY.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { usePushForegroundHandler } from "../notifications/push/usePushForegroundHandler.ts";

/**
 * Loaded only when rendered, and a failed load shows nothing instead of disturbing the page.
 */
const LeftImports = loadOnDemand(
  async () => (await import("../../tools/widgets/imports/LeftImports.tsx")).LeftImports,
  { Failure: () => null },
);

/** Goes on beside the pages, whichever is open, for as long as somebody is signed in. */
export function BackgroundWork() {
  usePushForegroundHandler({
    incrementUnreadCount: useAppStore((state) => state.incrementUnreadCount),
    queryClient: useQueryClient(),
    addToast: useAppStore((state) => state.addGlobalToast),
    businessId: useAppContext().business?.businessId,
    branchId: useAppStore((state) => state.currBranch?.branchId),
  });
  // Without the stored key the code for imports is not even asked for.
  return readLocalItem(STARTED_IMPORTS_KEY) !== null && <LeftImports />;
}
