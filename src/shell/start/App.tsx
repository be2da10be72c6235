/*
 * Draws the router's pages and starts what runs beside them for as long as the app is mounted: the
 * status bar, keyboard tracking, the failure and update watchers and push messages. The full-page
 * loader shows while something below suspends without a nearer boundary.
 */
import { Suspense, useEffect } from "react";
import { RouterProvider } from "react-router/dom";
import { isNativeRuntime } from "../../core/device/phoneShell.ts";
import { initOneSignal } from "../../core/device/pushClient.ts";
import { loadOnDemand } from "../../design-system/behaviour/loadOnDemand.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import type { createAppRouter } from "../pages/createAppRouter.tsx";
import { watchUpdates } from "../updates/watchUpdates.ts";
import { useKeyboardViewportTracking } from "./useKeyboardViewportTracking.ts";
import { useNativeStatusBar } from "./useNativeStatusBar.ts";
import { watchFailures } from "./watchFailures.ts";

/** Only the phone app comes from a store. */
const NativeUpdateModal = loadOnDemand(
  async () => (await import("../updates/NativeUpdateModal.tsx")).NativeUpdateModal,
  { Failure: () => null },
);

export interface AppProps {
  router: ReturnType<typeof createAppRouter>;
}

export function App({ router }: AppProps) {
  useNativeStatusBar();
  useKeyboardViewportTracking();
  // The watcher is itself the effect, so whatever it returns is used as the cleanup. The empty
  // list keeps it from starting again at each rendering.
  useEffect(watchFailures, []);
  useEffect(watchUpdates, []);
  // An effect may return only a cleanup function, so void drops the promise.
  useEffect(() => void initOneSignal(), []);

  return (
    <Suspense fallback={<FullPageLoader />}>
      <RouterProvider router={router} />
      {isNativeRuntime() && <NativeUpdateModal />}
    </Suspense>
  );
}
