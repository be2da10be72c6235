import { isServiceWorkerSupported } from "../../core/device/serviceWorker.ts";

/** Not the push service's worker, which has a scope of its own. */
export async function findPageWorker(): Promise<ServiceWorkerRegistration | undefined> {
  return isServiceWorkerSupported() ? navigator.serviceWorker.getRegistration("/") : undefined;
}
