import { reloadWithRetryLimit } from "../../core/storage/reloadWithRetryLimit.ts";
import { startServedNext } from "../updates/programFiles.ts";

const MOST_RELOADS = 3;

let isReloading = false;

/** One failure reloads once, however many notice it. Answers whether the page is about to reload. */
export async function reloadForPageCode(): Promise<boolean> {
  // The server may have moved on, and no longer have what this version lacks.
  if (!isReloading) await startServedNext().catch(() => {});
  isReloading ||= reloadWithRetryLimit("Error during page load", MOST_RELOADS);
  return isReloading;
}
