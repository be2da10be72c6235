// Newer versions of the dashboard itself.
import { addServiceWorkerEventListener, isServiceWorkerSupported } from "../../core/device/serviceWorker.ts";
import { logger } from "../../core/logging/logger.ts";
import { hasUnsavedWork } from "../../core/services/unsavedWork.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import type { BuildVersion } from "../../core/updates/VERSION.ts";
import { appUpdateStore } from "./appUpdateStore.ts";
import { fetchServedVersion, isOtherVersionKept } from "./programFiles.ts";
import { updateAppBundle } from "./updateAppBundle.ts";
import type { WorkerMessage } from "./WorkerMessage.ts";

const CHECK_INTERVAL = 300_000; // milliseconds

const { setState } = appUpdateStore;

/**
 * Two sources lead to an offer: asking the server every five minutes, and the worker's message
 * that it has stored a version. Without worker support the second is left out, and there is no
 * listener to remove.
 */
export function watchWebUpdates(): () => void {
  void checkForWebUpdate();
  const timer = setInterval(() => void checkForWebUpdate(), CHECK_INTERVAL);
  const stopListening = isServiceWorkerSupported() && addServiceWorkerEventListener("message", handleMessage);
  return () => {
    clearInterval(timer);
    if (stopListening) stopListening();
  };
}

export async function checkForWebUpdate(): Promise<void> {
  if (!navigator.onLine) return;
  setState({ isChecking: true });
  try {
    const served = await fetchServedVersion();
    // An answer that is not ok gives undefined, and the store keeps what it knew.
    if (served) await compareWithRunning(served);
  } catch (failure) {
    logger.error("Failed to check for updates:", failure);
  } finally {
    setState({ isChecking: false });
  }
}

/** Fetches the newest version and starts it: at once, or with the next page if this one has unsaved edits. */
export async function performWebUpdate(): Promise<void> {
  // A failure is only logged: the reload, or the wait for the next page, follows either way.
  try {
    await updateAppBundle();
  } catch (failure) {
    logger.error("Error during web app update:", failure, { tags: { operation: "app_update" } });
  }
  // The choice for the next start is made by now, so with unsaved edits it is enough to note that
  // the version comes with the next page.
  if (hasUnsavedWork()) setState({ startsWithNextPage: true });
  else location.reload();
}

/**
 * Build times decide, and the version numbers are only stored for display. With 1001 running, a
 * served 1002 is offered, but 1001 or 1000 is not.
 */
async function compareWithRunning(latest: BuildVersion) {
  const running = await loadBuildVersion();
  setState({ currentVersion: running.semver, latestVersion: latest.semver });
  offer(latest.timestamp > running.timestamp);
}

/** Every tab goes on with its version until its person agrees. */
function handleMessage(event: Event) {
  const { type } = (event as MessageEvent<WorkerMessage>).data;
  // The worker tells every page, including one that already runs the version just stored, so the
  // kept versions are compared with the running one first.
  if (type === "NEW_SW_AVAILABLE") void isOtherVersionKept().then(offer);
}

/**
 * Only ever raises the flag: a later check that finds nothing newer does not take an offer back.
 */
const offer = (isNewer: boolean) => isNewer && setState({ updateAvailable: true });
