import { isServiceWorkerSupported } from "../../core/device/serviceWorker.ts";
import { startServedNext } from "./programFiles.ts";

/** Lets the next load run the version that the server has, fetching its files first where that has not happened yet. */
export async function updateAppBundle(): Promise<void> {
  const registration = await findPageWorker();
  if (registration === undefined) return;
  await registration.update();
  if (registration.installing) await settle(registration.installing);
  await startServedNext();
}

/** Waits until the worker has its files, or has failed. */
const settle = (worker: ServiceWorker) =>
  new Promise<void>((resolve) => {
    const check = () => worker.state !== "installing" && resolve();
    worker.addEventListener("statechange", check);
    check();
  });

/** Not the push service's worker, which has a scope of its own. */
async function findPageWorker(): Promise<ServiceWorkerRegistration | undefined> {
  return isServiceWorkerSupported() ? navigator.serviceWorker.getRegistration("/") : undefined;
}
