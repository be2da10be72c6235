import { getPlatform, isNativeRuntime } from "./phoneShell.ts";

export const isIOS = () => getPlatform() === "ios";

/** The web app was installed and runs in a window of its own. */
export const isStandaloneDisplay = () => isDisplayedAs("standalone", "fullscreen");

export const platformInfo = {
  isNative: isNativeRuntime,
  isIOS,
  isAndroid: () => getPlatform() === "android",
  isWeb: () => getPlatform() === "web",
  getPlatform,
  isPWA: () => isDisplayedAs("standalone", "minimal-ui"),
};

function isDisplayedAs(...modes: string[]): boolean {
  // Safari on the iPhone says it with a flag of its own.
  if ((navigator as { standalone?: boolean }).standalone === true) return true;
  return modes.some((mode) => matchMedia(`(display-mode: ${mode})`).matches);
}
