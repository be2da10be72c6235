import { logger } from "../../core/logging/logger.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";

/** The page worker keeps each version's files under this name and the time of its build. */
const FILES = "dashboard-files-";

/** Drops the files of earlier versions that no tab runs any more. As long as this page lives, it holds its own. */
export async function removeOldFiles(): Promise<void> {
  if (!("caches" in window) || navigator.locks === undefined) return;
  try {
    const { timestamp } = await loadBuildVersion();
    void navigator.locks.request(FILES + timestamp, { mode: "shared" }, () => new Promise(() => {}));
    for (const name of await caches.keys()) {
      const isOlder = name.startsWith(FILES) && Number(name.slice(FILES.length)) < timestamp;
      if (!isOlder) continue;
      await navigator.locks.request(name, { ifAvailable: true }, async (lock) => {
        if (lock !== null) await caches.delete(name);
      });
    }
  } catch (failure) {
    logger.warn("Old program files could not be removed", failure);
  }
}
