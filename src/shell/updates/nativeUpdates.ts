// Newer versions of the phone app, which come from its store.
import { EXTERNAL_LINKS } from "../../core/addresses/EXTERNAL_LINKS.ts";
import { readAppVersion, watchAppState } from "../../core/device/phoneApp.ts";
import { isIOS } from "../../core/device/platformInfo.ts";
import { callShell } from "../../core/device/shellPlugins.ts";
import { logger } from "../../core/logging/logger.ts";
import { compareVersions } from "../../core/updates/compareVersions.ts";
import { fetchAndroidVersionConfig, fetchIosStoreVersion } from "../../core/updates/storeVersions.ts";
import { appUpdateStore } from "./appUpdateStore.ts";

const CHECK_INTERVAL = 1_800_000; // milliseconds

/**
 * Asks at once, whenever the app becomes active again, and every half hour in between.
 */
export function watchNativeUpdates(): () => void {
  void checkForNativeUpdate();
  const stopWatching = watchAppState((isActive) => void (isActive && checkForNativeUpdate()));
  const timer = setInterval(() => void checkForNativeUpdate(), CHECK_INTERVAL);
  return () => {
    clearInterval(timer);
    stopWatching();
  };
}

/**
 * The installed version is stored before the store is asked, so it is known even if that request
 * fails. Without an answer the earlier findings stay as they are, and the flag for checking is
 * taken back on every way out.
 */
export async function checkForNativeUpdate(): Promise<void> {
  if (!navigator.onLine) return;
  const { setState } = appUpdateStore;
  setState({ isChecking: true });
  try {
    const currentVersion = await readAppVersion();
    setState({ currentVersion });
    const latestVersion = await (isIOS() ? fetchIosStoreVersion() : fetchAndroidVersionConfig());
    if (!latestVersion) return;
    // Only the first number counts here: from 2.9.9 to 3.0.0 gives 3 > 2, so the update is
    // required, while from 2.3.9 to 2.4.0 gives 2 > 2, so it is merely available.
    const updateRequired = readMajor(latestVersion) > readMajor(currentVersion);
    setState({
      latestVersion,
      updateAvailable: compareVersions(currentVersion, latestVersion) < 0,
      updateRequired,
    });
    if (updateRequired) {
      logger.warn(`Native app update required: major version behind (${currentVersion} -> ${latestVersion})`);
    }
  } catch (failure) {
    logger.error("Failed to check for native app updates:", failure);
  } finally {
    setState({ isChecking: false });
  }
}

export async function openStore(): Promise<void> {
  const url = isIOS() ? EXTERNAL_LINKS.APP_STORE : EXTERNAL_LINKS.PLAY_STORE;
  try {
    // If the shell cannot open the address, the same one is opened as a browser window.
    await callShell("Browser", "open", { url });
  } catch (failure) {
    logger.error("Failed to open app store:", failure);
    window.open(url, "_blank", "noopener");
  }
}

/**
 * Parsing stops at the first dot, so "3.0.0" gives 3. An empty or unreadable version gives NaN,
 * which becomes 0 and keeps the comparison a plain one between numbers.
 */
const readMajor = (version: string) => Number.parseInt(version, 10) || 0;
