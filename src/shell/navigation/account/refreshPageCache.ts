import type { QueryClient } from "@tanstack/react-query";
import { logger } from "../../../core/logging/logger.ts";
import { deleteCaches } from "../../../core/storage/clearAllStorageStandalone.ts";
import { SERVER_COPY_KEY } from "../../../core/storage/SERVER_COPY_KEY.ts";

/** Loads data and program anew. Who is signed in, printers, preferences and drafts stay. */
export async function refreshPageCache(queryClient: QueryClient): Promise<void> {
  queryClient.clear();
  localStorage.removeItem(SERVER_COPY_KEY);
  try {
    // The next start keeps every file anew.
    await deleteCaches();
  } catch (failure) {
    logger.warn("The program's stored files could not be removed", failure);
  }
  location.reload();
}
