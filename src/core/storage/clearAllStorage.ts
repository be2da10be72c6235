import { logger } from "../logging/logger.ts";
import {
  deleteCaches,
  deleteDatabases,
  expireCookies,
  releaseServiceWorkers,
  STORAGE_CLEARED_EVENT,
} from "./clearAllStorageStandalone.ts";
import { clearStoredItems } from "./storedItems.ts";

/** Other programs hold these open, and let go of them by themselves. */
const OFTEN_BLOCKED = ["ONE_SIGNAL_SDK_DB", "workbox-expiration"];

/** Wipes what the dashboard keeps on this device; false when a step failed, after which the rest is kept. */
export async function clearAllStorage(): Promise<boolean> {
  try {
    await clearStoredItems();
    window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
    logger.info("Storage cleared");
    sessionStorage.clear();
    logger.info("SessionStorage cleared");
    expireCookies();
    logger.info("Cookies cleared");
    logger.info(`Cache Storage cleared (${await deleteCaches()} caches)`);
    const workers = await releaseServiceWorkers();
    logger.info(`Service Workers unregistered and forced to skip waiting (${workers} workers)`);
    await clearDatabases();
    logger.info("All storage cleared successfully");
    return true;
  } catch (error) {
    logger.error("Error clearing storage:", error);
    return false;
  }
}

async function clearDatabases() {
  const deletions = await deleteDatabases();
  for (const { name, outcome } of deletions) {
    if (outcome === "failed") throw new Error(`IndexedDB ${name} could not be deleted`);
    if (outcome === "blocked" && !OFTEN_BLOCKED.includes(name)) {
      logger.warn(`IndexedDB ${name} deletion blocked`);
    }
  }
  logger.info(`IndexedDB cleared (${deletions.length} databases)`);
}
