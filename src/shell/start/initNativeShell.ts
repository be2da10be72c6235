import { getPlatform, isNativeRuntime } from "../../core/device/phoneShell.ts";
import { callShell } from "../../core/device/shellPlugins.ts";
import { migrateLocalStorageToNativeStore } from "./migrateLocalStorageToNativeStore.ts";

/** Marks the page for the style sheets, and brings the phone's own store up to date. */
export async function initNativeShell(): Promise<void> {
  if (!isNativeRuntime()) return;
  const platform = getPlatform();
  document.body.setAttribute("data-native", "true");
  document.documentElement.classList.add("shell-native");
  document.body.classList.add(`shell-${platform}`);
  if (platform === "ios") {
    callShell("Keyboard", "setAccessoryBarVisible", { isVisible: true }).catch((failure) =>
      console.warn("The keyboard's accessory bar could not be shown:", failure),
    );
  }
  await migrateLocalStorageToNativeStore();
}
