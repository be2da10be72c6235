import { findPageWorker } from "./findPageWorker.ts";
import type { WorkerMessage } from "./WorkerMessage.ts";

/** Lets the newest version take over, fetching it first where that has not happened yet. The next load runs it. */
export async function updateAppBundle(): Promise<void> {
  const registration = await findPageWorker();
  if (registration === undefined) return;
  if (!registration.waiting) await registration.update();
  const worker = registration.waiting ?? registration.installing;
  if (!worker) return forgetStartPage();
  await reach(worker, "installed");
  worker.postMessage({ type: "SKIP_WAITING" } satisfies WorkerMessage);
  await reach(worker, "activated");
}

/** A worker that fails becomes redundant, and gets nowhere any more. */
function reach(worker: ServiceWorker, state: "installed" | "activated"): Promise<void> {
  const states = ["installed", "activating", "activated", "redundant"];
  return new Promise((resolve) => {
    const check = () => {
      if (states.indexOf(worker.state) >= states.indexOf(state)) resolve();
    };
    check();
    worker.addEventListener("statechange", check);
  });
}

/** Without it in the worker's files, the next load asks the server. */
async function forgetStartPage(): Promise<void> {
  for (const name of await caches.keys()) await (await caches.open(name)).delete("/");
}
