// Registers the page worker, looks for newer ones and tells it what to keep.
import { isServiceWorkerSupported, requestModulePreload } from "../../core/device/serviceWorker.ts";
import { logger } from "../../core/logging/logger.ts";
import { loadBuildVersion } from "../../core/updates/loadBuildVersion.ts";
import { getPrecacheModuleForPath } from "../pages/getPrecacheModuleForPath.ts";
import { settleOnRunning } from "./programFiles.ts";
import type { WorkerMessage } from "./WorkerMessage.ts";

const CHECK_INTERVAL = 1_800_000; // milliseconds

/** Coming back to a tab both shows it and gives it the focus. */
const SHORTEST_PAUSE = 5000; // milliseconds

/** Development has no built files to keep. */
export function keepPageWorker(): () => void {
  if (!import.meta.env.PROD || !isServiceWorkerSupported()) return () => {};
  const stop = new AbortController();
  navigator.serviceWorker
    .register("/page-worker.js")
    .then((registration) => follow(registration, stop.signal))
    .catch((failure) => logger.error("SW: Service Worker registration error", failure));
  return () => stop.abort();
}

/**
 * Timer and listeners are set up before the first await, so stopping takes them away even while no
 * worker is active yet. The early return covers a stop that came during registration.
 */
async function follow(registration: ServiceWorkerRegistration, signal: AbortSignal): Promise<void> {
  if (signal.aborted) return;
  let lastCheck = 0;
  const check = async () => {
    // Zero as the start lets the first check through. After that, a focus event 40 ms behind a
    // visibility change is dropped, since 40 < 5000. The time is noted before the request, so the
    // second event is held back even while the first is still asking.
    if (!navigator.onLine || Date.now() - lastCheck < SHORTEST_PAUSE) return;
    lastCheck = Date.now();
    await registration.update().catch((failure) => logger.warn("SW: Error checking for updates", failure));
  };
  const timer = setInterval(check, CHECK_INTERVAL);
  signal.addEventListener("abort", () => clearInterval(timer));
  window.addEventListener("focus", check, { signal });
  document.addEventListener("visibilitychange", () => document.visibilityState === "visible" && check(), {
    signal,
  });
  window.addEventListener("popstate", keepPagesAround, { signal });

  const { active } = await navigator.serviceWorker.ready;
  // Has to come before anything is kept: the worker puts files under the version that is chosen,
  // and this writes the running one as the choice. Otherwise this page's files could land among
  // those of another version.
  await settleOnRunning();
  if (active !== null) await keepWhatIsLoaded(active);
  keepPagesAround();
  await check();
}

/** The first visit has loaded its files past the worker. */
async function keepWhatIsLoaded(worker: ServiceWorker) {
  // Entries from other origins are dropped, and only the path is sent, without any query.
  const loaded = performance.getEntriesByType("resource").map(({ name }) => new URL(name));
  const files = loaded.filter(({ origin }) => origin === location.origin).map(({ pathname }) => pathname);
  const { timestamp: version } = await loadBuildVersion();
  worker.postMessage({ type: "KEEP_FILES", files, version } satisfies WorkerMessage);
}

/**
 * Going back and forth in the history asks again and again, so each group is requested once in the
 * life of this page.
 */
const requested = new Set<string>();

function keepPagesAround() {
  const category = getPrecacheModuleForPath(location.pathname);
  if (category === null || requested.has(category)) return;
  requested.add(category);
  void requestModulePreload(category);
}
