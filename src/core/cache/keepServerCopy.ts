// Keeps a copy of the server data on this device, so that the next start shows it at once, also without a network.
import { onlineManager, type Query, type QueryClient, type QueryKey } from "@tanstack/react-query";
import { mayBeSignedIn } from "../auth/mayBeSignedIn.ts";
import { runWhenIdle } from "../device/runWhenIdle.ts";
import { logger } from "../logging/logger.ts";
import { isForbidden } from "../services/takeAnswer.ts";
import { STORAGE_CLEARED_EVENT } from "../storage/clearAllStorageStandalone.ts";
import { readLocalItem, removeLocalItem, saveLocalItem } from "../storage/localItems.ts";
import { SERVER_COPY_KEY } from "../storage/SERVER_COPY_KEY.ts";

interface ServerCopy {
  build: string;
  /** Milliseconds since 1970, as are the times of the answers. */
  writtenAt: number;
  answers: StoredAnswer[];
}

type StoredAnswer = [key: QueryKey, updatedAt: number, data: unknown];

/** What the memory has let go of: each answer as its text in the copy, by the hash of its key. */
type ReleasedAnswers = Map<string, { updatedAt: number; text: string }>;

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

  const cache = queryClient.getQueryCache();
  const released = followReleases(queryClient);
  let isWaiting = false;
  let isWiped = false;
  function writeWhatWaits() {
    if (isWaiting && !isWiped) writeCopy(cache.getAll(), released);
    isWaiting = false;
  }
  cache.subscribe(({ type }) => {
    if (isWaiting || type.startsWith("observer")) return;
    isWaiting = true;
    // Two million characters take longer to store than a page takes to open.
    setTimeout(() => runWhenIdle(writeWhatWaits), WRITE_DELAY_MS);
  });
  // After a reload right upon a save, the list from before it would show.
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
    // Whoever closes the page in the middle of a sign-out leaves their copy behind.
    if (!mayBeSignedIn() || build !== nameOfBuild() || Date.now() - writtenAt > MAX_AGE_MS) {
      localStorage.removeItem(SERVER_COPY_KEY);
      return;
    }
    for (const answer of answers) restoreAnswer(queryClient, answer);
  } catch (error) {
    logger.warn("The copy of the server data could not be restored", error);
  }
}

/** It shows at once, and is asked for anew by its first reader: nobody knows what others have changed meanwhile. */
function restoreAnswer(queryClient: QueryClient, [queryKey, updatedAt, data]: StoredAnswer) {
  queryClient.setQueryData(queryKey, data, { updatedAt });
  queryClient.getQueryCache().find({ queryKey })?.invalidate();
}

/**
 * The memory lets go of answers that nobody has read for some minutes; the copy keeps them for the rest of the day.
 * Without a network they are all there is, so their next reader has them back.
 */
function followReleases(queryClient: QueryClient): ReleasedAnswers {
  const cache = queryClient.getQueryCache();
  const released: ReleasedAnswers = new Map();
  cache.subscribe(({ type, query }) => {
    const { queryHash, state } = query;
    if (type === "removed") {
      if (isKept(query)) released.set(queryHash, { updatedAt: state.dataUpdatedAt, text: toAnswer(query) });
      // Only a sign-out or a fresh start empties the whole cache.
      if (cache.getAll().length === 0) released.clear();
    } else if (type === "updated" && (state.data !== undefined || isForbidden(state.error))) {
      released.delete(queryHash);
    } else if (type === "added" && !onlineManager.isOnline()) {
      const answer = released.get(queryHash);
      if (answer) restoreAnswer(queryClient, JSON.parse(answer.text));
    }
  });
  return released;
}

function writeCopy(queries: Query[], released: ReleasedAnswers): void {
  // A tab that still runs an earlier version must not take the copy of the newer one away.
  if (readLocalItem(LAST_START_KEY) !== nameOfBuild()) return;
  try {
    const answers = chooseAnswers(queries, released, STORAGE_ROOM - measureOtherItems());
    const written = new Set(answers);
    for (const [hash, { text }] of released) if (!written.has(text)) released.delete(hash);
    const head = `"build":${JSON.stringify(nameOfBuild())},"writtenAt":${Date.now()}`;
    // In one step: another tab may start at any moment, and without a network the copy is all that it has.
    if (answers.length > 0) localStorage.setItem(SERVER_COPY_KEY, `{${head},"answers":[${answers.join()}]}`);
    else removeLocalItem(SERVER_COPY_KEY);
  } catch {
    // No copy is better than an old one. The next start fetches everything anew.
    removeLocalItem(SERVER_COPY_KEY);
  }
}

/** Those at hand come first, then what the memory has let go of, the latest before the earlier. */
function chooseAnswers(queries: Query[], released: ReleasedAnswers, room: number): string[] {
  const atHand = queries.filter(isKept).map(toAnswer);
  // What every start needs is short.
  atHand.sort((one, other) => one.length - other.length);
  const oldest = Date.now() - MAX_AGE_MS;
  const seenToday = [...released.values()].filter(({ updatedAt }) => updatedAt > oldest);
  let left = room;
  return [...atHand, ...seenToday.map(({ text }) => text).reverse()].filter((answer) => {
    const fits = answer.length < left;
    if (fits) left -= answer.length + 1;
    return fits;
  });
}

const isKept = ({ state, meta }: Query) =>
  // The person may not see it any more. Other failures take nothing away: without a network it is all there is.
  state.data !== undefined && !isForbidden(state.error) && meta?.cache !== false;

const toAnswer = ({ queryKey, state }: Query) =>
  `[${JSON.stringify(queryKey)},${state.dataUpdatedAt},${toText(state.data)}]`;

/** Lists are long, and most of them are what they were a second ago. */
const texts = new WeakMap<object, string>();

function toText(data: unknown): string {
  const text = texts.get(Object(data)) ?? JSON.stringify(data);
  texts.set(Object(data), text);
  return text;
}

const measureOtherItems = () =>
  Object.entries(localStorage).reduce(
    (sum, [key, text]) => (key === SERVER_COPY_KEY ? sum : sum + key.length + text.length),
    0,
  );

/** The name of the program's file changes with every build, and with it the records may. */
const nameOfBuild = () =>
  document.querySelector<HTMLScriptElement>('script[type="module"][src]')?.getAttribute("src") ?? "";
