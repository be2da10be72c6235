import { useEffect } from "react";
import { getPlatform, isNativeRuntime } from "../../core/device/phoneShell.ts";
import { callShell } from "../../core/device/shellPlugins.ts";
import { logger } from "../../core/logging/logger.ts";

/** Makes the phone's own status bar fit the dashboard. */
export const useNativeStatusBar = () => useEffect(() => void styleStatusBar(), []);

async function styleStatusBar() {
  if (!isNativeRuntime()) return;
  try {
    await callShell("StatusBar", "setStyle", { style: "DARK" });
    if (getPlatform() === "android") await callShell("StatusBar", "setBackgroundColor", { color: "#ffffff" });
  } catch (failure) {
    logger.error("[StatusBar] Failed to configure status bar", failure);
  }
}
