/*
 * Runs the device modules against stubbed globals, without a real phone shell, push client or
 * service worker. Some values are fixed when a module loads, such as the settings and the build
 * flags, and the push client remembers its start. The stubs for these must therefore be in place
 * before the module is imported, which is why the tests import inside their bodies after the
 * registry has been reset.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";

const postMessage = vi.fn();

/** Each test begins a new run of the program, on a page of its own. */
beforeEach(() => {
  vi.resetModules();
  vi.stubGlobal("location", { hostname: "dashboard.test" });
  vi.stubGlobal("matchMedia", () => ({ matches: false }));
  vi.stubEnv("VITE_PUSH_PRODUCTION_APP_ID", "production-app");
});

afterEach(() => {
  // This mock is shared by the tests of the file, so its calls would otherwise be carried into the
  // next one.
  postMessage.mockClear();
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

const loadPushClient = () => import("./pushClient.ts");
/**
 * May also be called in the middle of a test, because isNativeRuntime reads the bridge on each
 * call.
 */
const enterPhoneShell = () =>
  vi.stubGlobal("Capacitor", { isNativePlatform: () => true, getPlatform: () => "ios" });

/**
 * The logger has to come from the same registry as the module under test. After a reset an earlier
 * import would be another object, and the spies would see nothing.
 */
async function watchReports() {
  const { logger } = await import("../logging/logger.ts");
  return { error: vi.spyOn(logger, "error"), warn: vi.spyOn(logger, "warn") };
}

test("the phone shell's push client is started once, with the application of the build", async () => {
  // On the web this host would select the development application. In the shell the build flag
  // decides instead, so with DEV off the production one is expected.
  vi.stubGlobal("location", { hostname: "localhost" });
  vi.stubEnv("DEV", false);
  enterPhoneShell();
  const initialize = vi.fn();
  vi.stubGlobal("plugins", { OneSignal: { initialize } });
  const { initOneSignal, ensureOneSignalReady } = await loadPushClient();
  // The three calls overlap and share one promise, hence the single call of initialize below.
  expect(await Promise.all([initOneSignal(), initOneSignal(), ensureOneSignalReady()])).toEqual([
    true,
    true,
    true,
  ]);
  expect(initialize.mock.calls).toEqual([["production-app"]]);
});

test("the web's push client may come late, but one that never came is not waited for again", async () => {
  vi.useFakeTimers();
  const late = await loadPushClient();
  const start = late.initOneSignal();
  // The client looks every 100 ms for up to 10,000. One that appears after 9900 is found at the
  // next look; its mere presence counts, so an empty object will do.
  await vi.advanceTimersByTimeAsync(9900);
  vi.stubGlobal("OneSignal", {});
  await vi.advanceTimersByTimeAsync(100);
  expect(await start).toBe(true);

  vi.resetModules();
  // The property has to go altogether: the wait tests with "in", which also finds a property that
  // holds undefined.
  Reflect.deleteProperty(globalThis, "OneSignal");
  const { error } = await watchReports();
  const { initOneSignal } = await loadPushClient();
  const failed = initOneSignal();
  // The look at 10,000 ms is not yet past the limit, so the wait gives up at the one after it, at
  // 10,100.
  await vi.advanceTimersByTimeAsync(10_200);
  expect(await failed).toBe(false);
  expect(error.mock.calls).toEqual([
    ["[OneSignal] Initialization failed", new Error("OneSignal SDK load timeout")],
  ]);
  // The client is there now, but the remembered promise has already settled as false.
  vi.stubGlobal("OneSignal", {});
  expect(await initOneSignal()).toBe(false);
});

test("a deployment without a push service does nothing and says nothing", async () => {
  vi.stubEnv("VITE_PUSH_PRODUCTION_APP_ID", "");
  const { error } = await watchReports();
  expect(await (await loadPushClient()).initOneSignal()).toBe(false);
  expect(error).not.toHaveBeenCalled();
});

test("pages are kept at hand by the service worker, and the phone shell does without it in silence", async () => {
  vi.stubGlobal("navigator", { serviceWorker: { ready: Promise.resolve({ active: { postMessage } }) } });
  const { warn } = await watchReports();
  const { addServiceWorkerEventListener, requestModulePreload } = await import("./serviceWorker.ts");
  await requestModulePreload("team");
  expect(postMessage.mock.calls).toEqual([[{ type: "PRELOAD_MODULE", moduleName: "team" }]]);

  // From here requestModulePreload returns before it asks for a worker, so the count of messages
  // stays at one.
  enterPhoneShell();
  await requestModulePreload("team");
  expect(addServiceWorkerEventListener("message", () => {})).toBeNull();
  expect(postMessage).toHaveBeenCalledOnce();
  expect(warn).not.toHaveBeenCalled();

  // Back on the web, but with a browser that has no service workers: the result is null again,
  // this time with a warning.
  vi.stubGlobal("Capacitor", undefined);
  vi.stubGlobal("navigator", {});
  expect(addServiceWorkerEventListener("message", () => {})).toBeNull();
  expect(warn.mock.calls[0]).toEqual([
    "Service Worker not available",
    { tags: { source: "addServiceWorkerEventListener" } },
  ]);
});

// Saving data outweighs a fast connection, and a type missing from the table is unknown, as is a
// browser that tells nothing.
test.each([
  [{ effectiveType: "4g" }, "fast"],
  [{ effectiveType: "4g", saveData: true }, "slow"],
  [{ effectiveType: "2g" }, "slow"],
  [{ effectiveType: "5g" }, "unknown"],
  [undefined, "unknown"],
])("a connection of %j is %s", async (connection, quality) => {
  vi.stubGlobal("navigator", { connection });
  const { getNetworkQuality } = await import("./getNetworkQuality.ts");
  expect(await getNetworkQuality()).toBe(quality);
});

test("an installed web app is told from a browser's tab and from the phone shell", async () => {
  const { isStandaloneDisplay, platformInfo } = await import("./platformInfo.ts");
  const look = () => [
    isStandaloneDisplay(),
    platformInfo.isPWA(),
    platformInfo.isWeb(),
    platformInfo.isIOS(),
  ];
  vi.stubGlobal("navigator", {});
  expect(look()).toEqual([false, false, true, false]);
  // A minimal-ui window counts for isPWA but not for isStandaloneDisplay, which asks for
  // standalone or fullscreen.
  vi.stubGlobal("matchMedia", (query: string) => ({ matches: query === "(display-mode: minimal-ui)" }));
  expect(look()).toEqual([false, true, true, false]);
  // Safari's flag satisfies both display checks although matchMedia still matches neither of their
  // modes, while the shell's bridge turns isWeb off and isIOS on.
  vi.stubGlobal("navigator", { standalone: true });
  enterPhoneShell();
  expect(look()).toEqual([true, true, false, true]);
});
