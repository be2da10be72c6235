/*
 * Checks how updates are found, offered and started, for the phone app and for the dashboard, and
 * how the browser's offer to install is held back. The tests run in a real browser page with its
 * own cache storage, while the phone shell and the answers of the network are pretended. Findings
 * are read from the shared update store, which is reset after each test together with the mocks.
 * Cache entries outlast a test, so whoever writes them also removes them.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { renderHook } from "vitest-browser-react";
import { SETTINGS } from "../../core/configuration/settings.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import { useUnsavedEdits } from "../../design-system/forms/useUnsavedEdits.ts";
import { pretendPhoneShell } from "../../testing/pretendPhoneShell.ts";
import { appUpdateStore } from "./appUpdateStore.ts";
import { checkForNativeUpdate, openStore } from "./nativeUpdates.ts";
import { startServedNext } from "./programFiles.ts";
import { usePwaInstall, watchInstallOffer } from "./usePwaInstall.ts";
import { checkForWebUpdate, performWebUpdate } from "./webUpdates.ts";

/**
 * The pretended plugin hands out this same object, so a test sets the installed version by
 * changing it.
 */
const app = { version: "" };
pretendPhoneShell({ platform: "android", plugins: { App: { getInfo: () => app } } });

afterEach(() => {
  vi.restoreAllMocks();
  appUpdateStore.setState(appUpdateStore.getInitialState());
});

/**
 * Builds a new response for each call, because a body can be read only once.
 */
const answer = (record: object) =>
  vi.spyOn(window, "fetch").mockImplementation(async () => Response.json(record));

// The rows stand for a step within the major version, a step to the next one, and two spellings of
// the same version, where the missing last part counts as zero.
test.each([
  ["2.3.9", "2.4.0", { updateAvailable: true, updateRequired: false }],
  ["2.9.9", "3.0.0", { updateAvailable: true, updateRequired: true }],
  ["3.0", "3.0.0", { updateAvailable: false, updateRequired: false }],
])("with %s installed and %s in the store: %o", async (installed, currentVersion, expected) => {
  app.version = installed;
  answer({ android: { currentVersion } });
  await checkForNativeUpdate();
  expect(appUpdateStore.getState()).toMatchObject(expected);

  // An answer without a version must not wipe out what the check before it has found.
  answer({});
  await checkForNativeUpdate();
  expect(appUpdateStore.getState()).toMatchObject({ ...expected, isChecking: false });
});

test("the phone asks the deployment for its store's version, and offline asks nobody", async () => {
  const address = "https://dashboard.test/app-version.json";
  vi.spyOn(SETTINGS, "appVersionConfig", "get").mockReturnValue(address);
  const asked = answer({});
  await checkForNativeUpdate();
  // From here on the check returns before it fetches, so the list below still holds a single
  // address.
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  await checkForNativeUpdate();
  expect(asked.mock.calls.map(([url]) => url)).toEqual([address]);
});

// The pretended shell is given no plugin for opening addresses, so the call fails and the browser
// window takes over.
test("a store that the phone does not open opens in the browser", async () => {
  const open = vi.spyOn(window, "open").mockReturnValue(null);
  await openStore();
  expect(open.mock.lastCall?.[0]).toMatch(/play-store$/);
});

test("only a younger build is offered, and without a network nobody asks", async () => {
  const { timestamp } = await loadBuildVersion();
  // The same build time under a higher version number: only the time decides, so nothing is
  // offered.
  const asked = answer({ timestamp, semver: "9.9.9" });
  await checkForWebUpdate();
  expect(appUpdateStore.getState().updateAvailable).toBe(false);
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(false);
  await checkForWebUpdate();
  await checkForNativeUpdate();
  expect(asked).toHaveBeenCalledOnce();
  vi.spyOn(navigator, "onLine", "get").mockReturnValue(true);
  answer({ timestamp: timestamp + 1, semver: "9.9.9" });
  await checkForWebUpdate();
  expect(appUpdateStore.getState()).toMatchObject({ updateAvailable: true, latestVersion: "9.9.9" });
});

test("a newer version that somebody agrees to waits for what is not saved", async () => {
  // With unsaved edits registered, the update sets the flag instead of reloading, which would also
  // end the page that runs this test.
  await renderHook(() => useUnsavedEdits(true));
  await performWebUpdate();
  expect(appUpdateStore.getState().startsWithNextPage).toBe(true);
});

// Builds 1001 and 1002 are kept. If the server has 1001, its name is chosen although 1002 is
// newer. If it has 1003, the choice is empty, which leaves the next start to the server.
test.each([
  ["the kept version that the server has", 1001, "dashboard-files-1001"],
  ["what the server has, where that is not kept", 1003, ""],
])("an update starts %s, though a withdrawn one is kept", async (_, timestamp, expected) => {
  const kept = ["dashboard-files-1001", "dashboard-files-1002"];
  // A version counts as kept only if its start page is there, so this one entry is enough.
  for (const name of kept) await (await caches.open(name)).put("/", new Response("start page"));
  onTestFinished(async () => {
    for (const name of [...kept, "dashboard-version"]) await caches.delete(name);
  });
  answer({ timestamp });
  await startServedNext();
  expect(await (await caches.match("/dashboard-version"))?.text()).toBe(expected);
});

test("an update starts although the device's storage is full", async () => {
  const kept = "dashboard-files-1001";
  await (await caches.open(kept)).put("/", new Response("start page"));
  onTestFinished(async () => void (await caches.delete(kept)));
  // Comes after the start page is stored, because from now on every write fails. The choice cannot
  // be written either, so the kept files are deleted instead.
  vi.spyOn(Cache.prototype, "put").mockRejectedValue(new DOMException("Full", "QuotaExceededError"));
  answer({ timestamp: 1002 });
  await startServedNext();
  expect(await caches.has(kept)).toBe(false);
});

test("the browser's offer to install waits for the menu, and is gone once it is taken", async () => {
  watchInstallOffer();
  const prompt = vi.fn();
  // Without cancelable, preventDefault would have no effect and the check below would fail.
  const offer = Object.assign(new Event("beforeinstallprompt", { cancelable: true }), {
    prompt,
    userChoice: Promise.resolve({ outcome: "accepted" }),
  });
  window.dispatchEvent(offer);
  expect(offer.defaultPrevented).toBe(true);
  const { result, act } = await renderHook(usePwaInstall);
  expect(result.current.canInstall).toBe(true);
  await act(() => result.current.promptInstall());
  expect(prompt).toHaveBeenCalledOnce();
  expect(result.current.canInstall).toBe(false);
});
