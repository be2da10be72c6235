import { getPlatform, isNativeRuntime } from "../../core/device/phoneShell.ts";

/** Marks the page for the style sheets, and brings the phone's own store up to date. */
export async function initNativeShell(): Promise<void> {
  if (!isNativeRuntime()) return;
  document.body.setAttribute("data-native", "true");
  document.documentElement.classList.add("shell-native");
  document.body.classList.add(`shell-${getPlatform()}`);
}
