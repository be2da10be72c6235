// Keeps a copy of the cached server data on this device, so that the next start shows it at once.
import type { QueryClient } from "@tanstack/react-query";
import {
  type PersistedClient,
  type Persister,
  persistQueryClient,
} from "@tanstack/react-query-persist-client";
import { logger } from "../logging/logger.ts";
import { STORAGE_CLEARED_EVENT } from "../storage/clearAllStorageStandalone.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";
import { createCopyWriter, readCopy } from "./writeCopy.ts";

const MAX_AGE_MS = 24 * 60 * 60 * 1000;

const WRITE_DELAY_MS = 1000;

/** Characters for everything in local storage. Browsers take 2.5 million and more: the rest is for drafts. */
const STORAGE_ROOM = 2_000_000;

/** Restores the copy of the last run and follows the cache from then on. Called once, before the first screen. */
export async function keepServerCopy(queryClient: QueryClient): Promise<void> {
  const [, restored] = persistQueryClient({
    queryClient,
    persister: createPersister(),
    maxAge: MAX_AGE_MS,
    buster: nameOfBuild(),
    dehydrateOptions: {
      shouldDehydrateMutation: () => false,
      shouldDehydrateQuery: ({ state, meta }) => state.data !== undefined && meta?.cache !== false,
    },
  });
  try {
    await restored;
    refreshWhenRead(queryClient);
  } catch (error) {
    logger.warn("The copy of the server data could not be restored", error);
  }
}

function createPersister(): Persister {
  const writeCopy = createCopyWriter(STORAGE_ROOM);
  let latest: PersistedClient | undefined;
  let isWiped = false;
  // Whoever wipes this device's data reloads the page next; until then nothing may bring it back.
  window.addEventListener(STORAGE_CLEARED_EVENT, () => {
    isWiped = true;
  });

  function write() {
    const client = latest;
    latest = undefined;
    if (isWiped || client === undefined) return;
    try {
      const text = writeCopy(client, STORAGE_ROOM - measureOtherItems());
      if (text === undefined) localStorage.removeItem(SERVER_COPY_KEY);
      else localStorage.setItem(SERVER_COPY_KEY, text);
    } catch {
      // Better no copy than an old one, or one that takes the last room.
      localStorage.removeItem(SERVER_COPY_KEY);
    }
  }

  return {
    persistClient(client) {
      if (latest === undefined) setTimeout(write, WRITE_DELAY_MS);
      latest = client;
    },
    restoreClient() {
      const text = localStorage.getItem(SERVER_COPY_KEY);
      return text === null ? undefined : readCopy(text);
    },
    removeClient: () => localStorage.removeItem(SERVER_COPY_KEY),
  };
}

function measureOtherItems(): number {
  const others = Object.keys(localStorage).filter((key) => key !== SERVER_COPY_KEY);
  return others.reduce((sum, key) => sum + key.length + (localStorage.getItem(key)?.length ?? 0), 0);
}

/** The name of the program's file changes with every build, and with it the records may. */
const nameOfBuild = () =>
  document.querySelector<HTMLScriptElement>('script[type="module"][src]')?.getAttribute("src") ?? "";

/**
 * Most readers take what is in the cache without a request, however old, because it was fetched while the
 * page was open. Data of an earlier run is therefore refreshed by its first reader, if it is stale to them.
 */
function refreshWhenRead(queryClient: QueryClient) {
  const cache = queryClient.getQueryCache();
  const restored = new WeakSet(cache.getAll());
  cache.subscribe((event) => {
    if (event.type !== "observerAdded" || !restored.delete(event.query)) return;
    if (event.observer.getCurrentResult().isStale) void event.observer.refetch({ cancelRefetch: false });
  });
}
