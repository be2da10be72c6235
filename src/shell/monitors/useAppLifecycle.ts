import type { QueryClient } from "@tanstack/react-query";
import { useEffect } from "react";
import { watchAppState } from "../../core/device/phoneApp.ts";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";

/** The phone app refreshes what it shows when it comes back, and lets go of old server data when it leaves. */
export function useAppLifecycle(queryClient: QueryClient): void {
  useEffect(() => {
    if (!isNativeRuntime()) return;
    return watchAppState((isActive) => {
      if (isActive) void queryClient.invalidateQueries({ type: "active" });
      else queryClient.removeQueries({ type: "inactive", stale: true });
    });
  }, [queryClient]);
}
