import { useEffect } from "react";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { callShell } from "../../core/device/shellPlugins.ts";
import { logger } from "../../core/logging/logger.ts";

const FADE_OUT = 300; // milliseconds

/** The phone's splash screen goes once the first screen is painted, which the second frame from now tells. */
export function useHideSplashScreen(): void {
  useEffect(() => {
    if (!isNativeRuntime()) return;
    const frame = requestAnimationFrame(() => requestAnimationFrame(() => void hideSplashScreen()));
    return () => cancelAnimationFrame(frame);
  }, []);
}

async function hideSplashScreen() {
  try {
    await callShell("SplashScreen", "hide", { fadeOutDuration: FADE_OUT });
  } catch (failure) {
    logger.error("[SplashScreen] Failed to hide splash screen", failure);
  }
}
