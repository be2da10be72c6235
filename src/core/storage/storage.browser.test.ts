/*
 * Exercises the storage modules against a real browser's stores: making room when storage is full,
 * wiping everything, and keeping the phone shell's items apart. Local storage is emptied around
 * each test, since the tests fill it or count its keys.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { logger } from "../logging/logger.ts";
import { clearAllStorage } from "./clearAllStorage.ts";
import { clearAllStorageStandalone, toFreshAddress } from "./clearAllStorageStandalone.ts";
import { STORAGE_FULL_EVENT, writeLocalItem } from "./localItems.ts";
import { persistStorage } from "./persistStorage.ts";
import { SERVER_COPY_KEY } from "./SERVER_COPY_KEY.ts";
import { getStoredItem, listStoredKeys, removeStoredKeys, setStoredItem } from "./storedItems.ts";

beforeEach(() => localStorage.clear());
afterEach(() => {
  localStorage.clear();
  vi.restoreAllMocks();
});

/** Leaves less than a thousand characters free. */
function fillStorage() {
  let filler = "";
  // Pieces halve from 4,000,000 down to 976 characters, and each one that fits is added to the
  // text under the same key. What remains free is less than the last piece that was tried.
  for (let length = 4_000_000; length >= 500; length = Math.floor(length / 2)) {
    try {
      localStorage.setItem("filler", filler + "f".repeat(length));
      filler += "f".repeat(length);
    } catch {
      // Too much: the next, shorter piece may fit.
    }
  }
}

test("in a full storage the server copy gives way to what a person typed", () => {
  // Larger than the draft below, so dropping this copy frees enough room for the second attempt.
  localStorage.setItem(SERVER_COPY_KEY, "s".repeat(10_000));
  fillStorage();
  writeLocalItem("draft", "d".repeat(5000));
  expect(localStorage.getItem("draft")).toHaveLength(5000);
  expect(localStorage.getItem(SERVER_COPY_KEY)).toBeNull();
});

test("a store that finds no room at all gets one warning, the person is told, and nothing fails", async () => {
  const warn = vi.spyOn(logger, "warn");
  const heard = vi.fn();
  window.addEventListener(STORAGE_FULL_EVENT, heard, { once: true });
  fillStorage();
  // No server copy exists here to give way, so the retry fails too and the failure is reported
  // instead of thrown.
  await persistStorage.setItem("store", "s".repeat(5000));
  expect(warn).toHaveBeenCalledOnce();
  expect(heard).toHaveBeenCalledOnce();
  expect(await persistStorage.getItem("store")).toBeNull();
});

async function fillEveryStore() {
  await setStoredItem("tessaro-theme", "dark");
  sessionStorage.setItem("errRetries", "1");
  await cookieStore.set("session", "1");
  await caches.open("pages");
  await new Promise((resolve, reject) => {
    const request = indexedDB.open("uploads");
    request.onerror = reject;
    // An open connection would block the deletion of this database, so it is closed before the
    // wipe.
    request.onsuccess = () => resolve(request.result.close());
  });
}

test.each([
  ["the dashboard", clearAllStorage],
  ["the standalone error page", clearAllStorageStandalone],
])("%s clears every store of the browser", async (_name, clear) => {
  await fillEveryStore();
  expect(await clear()).toBe(true);
  expect({
    keys: await listStoredKeys(),
    session: sessionStorage.length,
    cookie: document.cookie,
    caches: await caches.keys(),
    databases: await indexedDB.databases(),
  }).toEqual({ keys: [], session: 0, cookie: "", caches: [], databases: [] });
});

test("a database that is in use counts as cleared, with a warning unless it is known for it", async () => {
  const warn = vi.spyOn(logger, "warn");
  const open = (name: string) =>
    new Promise<IDBDatabase>((resolve) => {
      const request = indexedDB.open(name);
      request.onsuccess = () => resolve(request.result);
    });
  // Both connections stay open during the wipe, which makes their deletions report "blocked".
  const databases = [await open("uploads"), await open("ONE_SIGNAL_SDK_DB")];
  expect(await clearAllStorage()).toBe(true);
  // The exact list also proves that the second database, named in `OFTEN_BLOCKED`, gave no
  // warning.
  expect(warn.mock.calls).toEqual([["IndexedDB uploads deletion blocked"]]);
  // Lets the pending deletions finish, so that neither database remains for later tests.
  for (const database of databases) database.close();
});

test("a fresh address differs in its time stamp only", () => {
  // The address already holds `_t=1`, which shows that the stamp is replaced and not added twice,
  // while the query and the fragment stay.
  const fresh = toFreshAddress("https://a.test/customers?tab=notes&_t=1#top", 2);
  expect(fresh).toBe("https://a.test/customers?tab=notes&_t=2#top");
});

test("the phone shell keeps its items apart, and keys are removed by prefix from both stores", async () => {
  const shell = pretendPhoneShell();
  try {
    expect(await getStoredItem("session-data-1")).toBeNull();
    await setStoredItem("session-data-1", "a");
    await setStoredItem("orvella-auth", "b");
    // Written straight to local storage, where the server copy lies in the shell too, so the
    // removal has to reach both stores.
    localStorage.setItem(SERVER_COPY_KEY, "copy");
    localStorage.setItem("tessaro-theme", "dark");
    expect(await getStoredItem("session-data-1")).toBe("a");

    await removeStoredKeys(SERVER_COPY_KEY, "session-data");
    // The theme is in local storage but not listed, because in the shell the listing covers the
    // shell's own items.
    expect(await listStoredKeys()).toEqual(["orvella-auth"]);
    expect([...shell.stored]).toEqual([["orvella-auth", "b"]]);
    expect(Object.keys(localStorage)).toEqual(["tessaro-theme"]);
  } finally {
    // Runs even when an expectation fails, so later tests do not find themselves in the pretended
    // shell.
    shell.leave();
  }
});
