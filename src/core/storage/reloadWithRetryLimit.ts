// Recovers from page code that did not load: a reload fetches it anew, but not for ever.
import { logger } from "../logging/logger.ts";

/** Reloads made in this tab's session, as a decimal text. */
const RETRIES_KEY = "errRetries";

/** Answers whether the page is about to reload. */
export function reloadWithRetryLimit(reason: string, limit = 1): boolean {
  logReason(reason);
  try {
    const retries = readRetries();
    if (retries >= limit) {
      console.error("Max reload retries reached, not reloading");
      return false;
    }
    sessionStorage.setItem(RETRIES_KEY, String(retries + 1));
    location.reload();
    return true;
  } catch (error) {
    console.error("Error during reload handling:", error);
    return reloadUncounted();
  }
}

function logReason(reason: string) {
  try {
    if (reason.includes("page load")) logger.debug("Chunk load error, reloading", reason);
    else logger.error("Error occurred", reason);
  } catch (failure) {
    console.error("Logger failed:", failure);
  }
}

/** A text that is no number counts as none; it would never reach the limit. */
const readRetries = () => Number.parseInt(sessionStorage.getItem(RETRIES_KEY) ?? "", 10) || 0;

/** Without a counter, a page that is itself a reload stays, or it would reload without end. */
function reloadUncounted(): boolean {
  try {
    const [navigation] = performance.getEntriesByType("navigation");
    if (navigation !== undefined && "type" in navigation && navigation.type === "reload") return false;
    location.reload();
    return true;
  } catch (error) {
    console.error("Failed to reload:", error);
    return false;
  }
}
