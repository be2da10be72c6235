// Empties what the browser keeps for the dashboard. It imports nothing, so that it still works when the
// dashboard's own code is what is broken.

/** Heard on the window when the device's data was wiped: nothing of it may be written back before the reload. */
export const STORAGE_CLEARED_EVENT = "storageCleared";

/** Resolves to false when something could not be cleared. */
export async function clearAllStorageStandalone(): Promise<boolean> {
  try {
    localStorage.clear();
    window.dispatchEvent(new Event(STORAGE_CLEARED_EVENT));
    sessionStorage.clear();
    expireCookies();
    await deleteCaches();
    await releaseServiceWorkers();
    await deleteDatabases();
    return true;
  } catch {
    return false;
  }
}

export async function clearStorageAndHardReload(): Promise<void> {
  await clearAllStorageStandalone();
  openFreshAddress();
}

/** Opens the current address under a name that no cache has seen. */
export const openFreshAddress = () => location.replace(toFreshAddress(location.href, Date.now()));

export function toFreshAddress(address: string, now: number): string {
  const fresh = new URL(address);
  fresh.searchParams.set("_t", String(now));
  return fresh.href;
}

export function expireCookies(page: Document = document): void {
  for (const entry of page.cookie.split(";")) {
    const name = entry.split("=", 1)[0]?.trim();
    if (name) page.cookie = `${name}=;expires=Thu, 01 Jan 1970 00:00:00 GMT;path=/`;
  }
}

/** How many caches there were. */
export async function deleteCaches(): Promise<number> {
  if (!("caches" in globalThis)) return 0;
  const names = await caches.keys();
  await Promise.all(names.map((name) => caches.delete(name)));
  return names.length;
}

/** How many workers there were. */
export async function releaseServiceWorkers(): Promise<number> {
  if (!("serviceWorker" in navigator)) return 0;
  const registrations = await navigator.serviceWorker.getRegistrations();
  await Promise.all(
    registrations.map((registration) => {
      registration.active?.postMessage({ type: "SKIP_WAITING" });
      registration.waiting?.postMessage({ type: "SKIP_WAITING" });
      return registration.unregister();
    }),
  );
  return registrations.length;
}

interface DatabaseDeletion {
  name: string;
  /** A blocked deletion is carried out as soon as the last page lets go of the database. */
  outcome: "deleted" | "blocked" | "failed";
}

export async function deleteDatabases(): Promise<DatabaseDeletion[]> {
  if (!("indexedDB" in globalThis) || indexedDB.databases === undefined) return [];
  const databases = await indexedDB.databases();
  return Promise.all(databases.flatMap(({ name }) => (name ? [deleteDatabase(name)] : [])));
}

function deleteDatabase(name: string): Promise<DatabaseDeletion> {
  return new Promise((resolve) => {
    const request = indexedDB.deleteDatabase(name);
    request.onsuccess = () => resolve({ name, outcome: "deleted" });
    request.onblocked = () => resolve({ name, outcome: "blocked" });
    request.onerror = () => resolve({ name, outcome: "failed" });
  });
}
