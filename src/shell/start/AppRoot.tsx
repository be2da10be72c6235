/*
 * Frames the routed pages, which appear in the Outlet, with the locale, query and sign-in
 * providers, the offline banner and the root toasts. Its hooks run outside those providers, so
 * they cannot read the contexts set up below.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import { useEffect } from "react";
import { Outlet } from "react-router";
import { AuthProvider } from "../../core/auth/AuthProvider.tsx";
import { appQueryClient } from "../../core/cache/appQueryClient.ts";
import { fetchAhead } from "../../core/device/fetchAhead.ts";
import { LocalePreferencesProvider } from "../../core/preferences/LocalePreferencesProvider.tsx";
import { useDeepLinks } from "../monitors/deepLinks.ts";
import { OfflineBanner } from "../monitors/OfflineBanner.tsx";
import { useAppLifecycle } from "../monitors/useAppLifecycle.ts";
import { useHideSplashScreen } from "../monitors/useHideSplashScreen.ts";
import { useSessionGuard } from "../monitors/useSessionGuard.ts";
import styles from "./AppRoot.module.css";
import { RootToasts } from "./RootToasts.tsx";

/** Around every page but the two that stand alone. */
export function AppRoot() {
  useHideSplashScreen();
  useSessionGuard();
  useDeepLinks();
  // The same client goes to the provider and the monitors, so all of them work on one cache.
  useAppLifecycle(appQueryClient);
  useEffect(watchDevice, []);

  return (
    <LocalePreferencesProvider>
      <QueryClientProvider client={appQueryClient}>
        <AuthProvider>
          <div className={styles.window}>
            <div className={styles.banner}>
              <OfflineBanner />
            </div>
            <Outlet />
          </div>
          <RootToasts />
        </AuthProvider>
      </QueryClientProvider>
    </LocalePreferencesProvider>
  );
}

/** The monitors only look on, so every page comes before their code. */
function watchDevice() {
  // Remembers that the root was unmounted, which can happen before the monitors' code has arrived.
  // In that case they are not started at all.
  const left = new AbortController();
  void fetchAhead(async () => {
    const { startMonitors } = await import("../monitors/startMonitors.ts");
    // startMonitors runs at once, and the function it returns becomes the abort listener. The
    // cleanup below then stops the monitors by aborting.
    if (!left.signal.aborted) left.signal.addEventListener("abort", startMonitors(appQueryClient));
  });
  return () => left.abort();
}
