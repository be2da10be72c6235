import { reloadWithRetryLimit } from "../../core/storage/reloadWithRetryLimit.ts";

const MOST_RELOADS = 3;

let isReloading = false;

/** One failure reloads once, however many notice it. Answers whether the page is about to reload. */
export function reloadForPageCode(): boolean {
  isReloading ||= reloadWithRetryLimit("Error during page load", MOST_RELOADS);
  return isReloading;
}
