// The versions whose files the page worker keeps on this device, and which of them the next start takes.
import { logger } from "../../core/logging/logger.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import type { BuildVersion } from "../../core/updates/VERSION.ts";

const FILES = "dashboard-files-";
const CHOICE = "dashboard-version";
const CHOICE_ENTRY = "/dashboard-version";
const START_PAGE = "/";

/** Another version than the running one came last, be it newer or one that was brought back. */
export const isOtherVersionKept = async (): Promise<boolean> =>
  (await listVersions()).at(-1) !== (await nameRunning());

/** The next start takes the version that the server has now. The newest one that is kept may have been withdrawn. */
export async function startServedNext(): Promise<void> {
  const served = await fetchServedVersion().catch(() => undefined);
  const name = FILES + served?.timestamp;
  try {
    await choose((await listVersions()).includes(name) ? name : "");
  } catch (failure) {
    if (served === undefined) throw failure;
    // The device's storage is full. Without kept files the next start asks the server, and has room for what it gets.
    for (const kept of await caches.keys()) if (kept.startsWith(FILES)) await caches.delete(kept);
  }
}

/** The server names its build in a small file. */
export async function fetchServedVersion(): Promise<BuildVersion | undefined> {
  const response = await fetch("/version.json", { cache: "no-cache" });
  return response.ok ? response.json() : undefined;
}

/** Settles on the running version, and drops the files of earlier ones that no tab runs any more. */
export async function settleOnRunning(): Promise<void> {
  try {
    const running = await nameRunning();
    await choose(running);
    // As long as this page lives, it holds its own.
    void navigator.locks?.request(running, { mode: "shared" }, () => new Promise(() => {}));
    const versions = await listVersions();
    // Until the running version is complete, an earlier one is all that starts without a network.
    for (const name of versions.slice(0, Math.max(0, versions.indexOf(running)))) {
      await navigator.locks?.request(name, { ifAvailable: true }, async (lock) => {
        if (lock !== null) await caches.delete(name);
      });
    }
  } catch (failure) {
    logger.warn("Old program files could not be removed", failure);
  }
}

/** Those that are complete, in the order in which they came. */
async function listVersions(): Promise<string[]> {
  const names = (await caches.keys()).filter((name) => name.startsWith(FILES));
  const pages = await Promise.all(names.map((cacheName) => caches.match(START_PAGE, { cacheName })));
  return names.filter((_, index) => pages[index] !== undefined);
}

const nameRunning = async () => FILES + (await loadBuildVersion()).timestamp;

/** An empty name leaves it to the server. */
const choose = async (name: string) => (await caches.open(CHOICE)).put(CHOICE_ENTRY, new Response(name));
