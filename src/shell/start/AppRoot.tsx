import { QueryClientProvider } from "@tanstack/react-query";
import { useEffect } from "react";
import { Outlet } from "react-router";
import { AuthProvider } from "../../core/auth/AuthProvider.tsx";
import { appQueryClient } from "../../core/cache/appQueryClient.ts";
import { LocalePreferencesProvider } from "../../core/preferences/LocalePreferencesProvider.tsx";
import { useDeepLinks } from "../monitors/deepLinks.ts";
import { memoryMonitor } from "../monitors/memoryMonitor.ts";
import { OfflineBanner } from "../monitors/OfflineBanner.tsx";
import { queryCacheMonitor } from "../monitors/queryCacheMonitor.ts";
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
  useAppLifecycle(appQueryClient);
  useEffect(startMonitors, []);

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

function startMonitors() {
  memoryMonitor.start();
  queryCacheMonitor.init(appQueryClient);
  return () => {
    memoryMonitor.stop();
    queryCacheMonitor.stop();
  };
}
