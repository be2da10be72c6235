import type { QueryClient } from "@tanstack/react-query";
import { isNativeRuntime } from "../device/phoneShell.ts";
import { clearAllStorage } from "./clearAllStorage.ts";
import { openFreshAddress } from "./clearAllStorageStandalone.ts";
import { SERVER_COPY_KEY } from "./SERVER_COPY_KEY.ts";

/** In the phone shell only the server data goes: the person stays signed in and keeps the preferences. */
export async function clearAllStorageAndReload(queryClient: QueryClient): Promise<void> {
  queryClient.clear();
  if (isNativeRuntime()) {
    localStorage.removeItem(SERVER_COPY_KEY);
    location.reload();
    return;
  }
  await clearAllStorage();
  openFreshAddress();
}
