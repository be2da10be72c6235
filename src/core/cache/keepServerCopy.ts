// Keeps a copy of the cached server data on this device, so that the next start shows it at once.
import type { Query, QueryClient, QueryKey } from "@tanstack/react-query";
import { runWhenIdle } from "../device/runWhenIdle.ts";
import { logger } from "../logging/logger.ts";
import { ServiceRefusal } from "../services/takeAnswer.ts";
import { STORAGE_CLEARED_EVENT } from "../storage/clearAllStorageStandalone.ts";
import { readLocalItem, saveLocalItem } from "../storage/localItems.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";

interface ServerCopy {
  build: string;
  /** Milliseconds since 1970, as are the times of the answers. */
  writtenAt: number;
  answers: [key: QueryKey, updatedAt: number, data: unknown][];
}

/** Names the build that was started last on this device: the next start reads its copy, and no other. */
export const LAST_START_KEY = "orvella-last-start";

const MAX_AGE_MS = 24 * 60 * 60 * 1000;

const WRITE_DELAY_MS = 1000;

/** Characters for everything in local storage. Browsers take 2.5 million and more: the rest is for drafts. */
const STORAGE_ROOM = 2_000_000;

/** Restores the copy of the last run and follows the cache from then on. Called once, before the first screen. */
export function keepServerCopy(queryClient: QueryClient): void {
  saveLocalItem(LAST_START_KEY, nameOfBuild());
  restoreCopy(queryClient);
  refreshWhenRead(queryClient);

  const cache = queryClient.getQueryCache();
  let isWaiting = false;
  let isWiped = false;
  function writeWhatWaits() {
    if (isWaiting && !isWiped) writeCopy(cache.getAll());
    isWaiting = false;
  }
  cache.subscribe(({ type }) => {
    if (isWaiting || type.startsWith("observer")) return;
    isWaiting = true;
    // Two million characters take longer to store than a page takes to open.
    setTimeout(() => runWhenIdle(writeWhatWaits), WRITE_DELAY_MS);
  });
  // After a reload right upon a save, the list from before it would pass as fresh.
  window.addEventListener("pagehide", writeWhatWaits);
  // Whoever wipes this device's data reloads the page next; until then nothing may bring it back.
  window.addEventListener(STORAGE_CLEARED_EVENT, () => {
    isWiped = true;
  });
}

function restoreCopy(queryClient: QueryClient): void {
  try {
    const text = localStorage.getItem(SERVER_COPY_KEY);
    if (text === null) return;
    const { build, writtenAt, answers } = JSON.parse(text) as ServerCopy;
    if (build !== nameOfBuild() || Date.now() - writtenAt > MAX_AGE_MS) {
      localStorage.removeItem(SERVER_COPY_KEY);
      return;
    }
    for (const [key, updatedAt, data] of answers) queryClient.setQueryData(key, data, { updatedAt });
  } catch (error) {
    logger.warn("The copy of the server data could not be restored", error);
  }
}

/**
 * Most readers take what is in the cache without a request, however old, because it was fetched while the
 * page was open. Data of an earlier run is therefore refreshed by its first reader, if it is stale to them.
 */
function refreshWhenRead(queryClient: QueryClient): void {
  const cache = queryClient.getQueryCache();
  const restored = new WeakSet(cache.getAll());
  cache.subscribe((event) => {
    if (event.type !== "observerAdded" || !restored.delete(event.query)) return;
    if (event.observer.getCurrentResult().isStale) void event.observer.refetch({ cancelRefetch: false });
  });
}

function writeCopy(queries: Query[]): void {
  // A tab that still runs an earlier version must not take the copy of the newer one away.
  if (readLocalItem(LAST_START_KEY) !== nameOfBuild()) return;
  try {
    // First, because no copy is better than an old one.
    localStorage.removeItem(SERVER_COPY_KEY);
    const answers = chooseAnswers(queries, STORAGE_ROOM - measureItems());
    if (answers.length === 0) return;
    const head = `"build":${JSON.stringify(nameOfBuild())},"writtenAt":${Date.now()}`;
    localStorage.setItem(SERVER_COPY_KEY, `{${head},"answers":[${answers.join()}]}`);
  } catch {
    // Without room or storage the next start fetches everything anew.
  }
}

/** The longest are left out first when there is not room for all: what every start needs is short. */
function chooseAnswers(queries: Query[], room: number): string[] {
  const answers = queries
    .filter(
      ({ state, meta }) => state.data !== undefined && !isForbidden(state.error) && meta?.cache !== false,
    )
    .map(({ queryKey, state: { data, dataUpdatedAt, isInvalidated } }) => {
      return `[${JSON.stringify(queryKey)},${isInvalidated ? 0 : dataUpdatedAt},${toText(data)}]`;
    })
    .sort((one, other) => one.length - other.length);
  let length = 0;
  return answers.filter((answer) => {
    length += answer.length + 1;
    return length <= room;
  });
}

/** The person may not see it any more. Other failures take nothing away: without a network it is all there is. */
const isForbidden = (error: unknown) => error instanceof ServiceRefusal && error.status === 403;

/** Lists are long, and most of them are what they were a second ago. */
const texts = new WeakMap<object, string>();

function toText(data: unknown): string {
  const text = texts.get(Object(data)) ?? JSON.stringify(data);
  texts.set(Object(data), text);
  return text;
}

const measureItems = () =>
  Object.entries(localStorage).reduce((sum, [key, text]) => sum + key.length + text.length, 0);

/** The name of the program's file changes with every build, and with it the records may. */
const nameOfBuild = () =>
  document.querySelector<HTMLScriptElement>('script[type="module"][src]')?.getAttribute("src") ?? "";
