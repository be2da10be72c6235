// The page's side of the service worker. The phone shell has none and needs none, so it is silent there.
import { logger } from "../logging/logger.ts";
import { isNativeRuntime } from "./phoneShell.ts";

export const isServiceWorkerSupported = (): boolean => !isNativeRuntime() && "serviceWorker" in navigator;

/** Returns what ends the listening, or null where there is no service worker. */
export function addServiceWorkerEventListener(
  type: "message" | "controllerchange",
  handler: (event: Event) => void,
): (() => void) | null {
  if (!isServiceWorkerSupported()) return warnWithout("addServiceWorkerEventListener");
  const { serviceWorker } = navigator;
  serviceWorker.addEventListener(type, handler);
  return () => serviceWorker.removeEventListener(type, handler);
}

/** Waits until a worker is registered and active. */
export async function getServiceWorkerReady(): Promise<ServiceWorkerRegistration | null> {
  return isServiceWorkerSupported() ? navigator.serviceWorker.ready : warnWithout("getServiceWorkerReady");
}

/** Asks the worker to keep the code of a group of pages at hand. */
export async function requestModulePreload(moduleName: string): Promise<void> {
  if (isNativeRuntime()) return;
  const registration = await getServiceWorkerReady();
  registration?.active?.postMessage({ type: "PRELOAD_MODULE", moduleName });
}

function warnWithout(source: string): null {
  if (!isNativeRuntime()) logger.warn("Service Worker not available", { tags: { source } });
  return null;
}
