/*
 * Gives a component both ways of clearing storage, the reloading one bound to its query client;
 * the object stays the same while the client does.
 */
import { useQueryClient } from "@tanstack/react-query";
import { useMemo } from "react";
import { clearAllStorage } from "./clearAllStorage.ts";
import { clearAllStorageAndReload } from "./clearAllStorageAndReload.ts";

export function useClearAllStorage() {
  const queryClient = useQueryClient();
  return useMemo(
    () => ({ clearAllStorage, clearAllStorageAndReload: () => clearAllStorageAndReload(queryClient) }),
    [queryClient],
  );
}
