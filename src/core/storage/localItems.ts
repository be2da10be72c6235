// Local storage, which may be full or closed to the page. When it is full, the copy of the server data gives
// way: it can be fetched again, what a person typed cannot.
import { logger } from "../logging/logger.ts";
import { SERVER_COPY_KEY } from "./SERVER_COPY_KEY.ts";

/** Heard on the window when something could not be kept on this device, so that the person can be told. */
export const STORAGE_FULL_EVENT = "storageFull";

export const isStorageFull = (failure: unknown): boolean =>
  failure instanceof Error && failure.name === "QuotaExceededError";

/** Never throws: without storage nothing is stored. */
export function readLocalItem(key: string): string | null {
  try {
    return localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Never throws: without storage there is nothing to remove. */
export function removeLocalItem(key: string): void {
  if (readLocalItem(key) !== null) localStorage.removeItem(key);
}

/** Throws only when there is no room even without the copy of the server data, or no storage at all. */
export function writeLocalItem(key: string, value: string): void {
  try {
    localStorage.setItem(key, value);
  } catch (failure) {
    if (!isStorageFull(failure)) throw failure;
    localStorage.removeItem(SERVER_COPY_KEY);
    localStorage.setItem(key, value);
  }
}

/** For screens that write as they go: never throws, but says that the value is not kept. */
export function saveLocalItem(key: string, value: string): void {
  try {
    writeLocalItem(key, value);
  } catch (failure) {
    reportFailedWrite(key, failure);
  }
}

export function reportFailedWrite(itemName: string, error: unknown): void {
  if (isStorageFull(error)) {
    logger.warn("Storage QuotaExceededError caught for item:", itemName, error);
    window.dispatchEvent(new Event(STORAGE_FULL_EVENT));
  } else {
    logger.error("Error setting item to storage", { extra: { itemName, error } });
  }
}
