import { useEffect } from "react";
import { getPlatform, isNativeRuntime } from "../../core/device/phoneShell.ts";
import { callShell } from "../../core/device/shellPlugins.ts";
import { logger } from "../../core/logging/logger.ts";
import { THEME_MODE } from "../../design-system/theme/THEME_MODE.ts";
import { useActiveTheme } from "../../design-system/theme/useActiveTheme.ts";

/** The shell names a style after its ground: on "DARK" the clock is white. The grounds are those of the pages. */
const BARS = {
  [THEME_MODE.LIGHT]: { style: "LIGHT", color: "#ffffff" },
  [THEME_MODE.DARK]: { style: "DARK", color: "#403d38" },
} as const;

/** Makes the phone's own status bar fit the dashboard. */
export function useNativeStatusBar(): void {
  const theme = useActiveTheme();
  useEffect(() => void styleStatusBar(BARS[theme]), [theme]);
}

async function styleStatusBar({ style, color }: (typeof BARS)[keyof typeof BARS]) {
  if (!isNativeRuntime()) return;
  try {
    await callShell("StatusBar", "setStyle", { style });
    if (getPlatform() === "android") await callShell("StatusBar", "setBackgroundColor", { color });
  } catch (failure) {
    logger.error("[StatusBar] Failed to configure status bar", failure);
  }
}
