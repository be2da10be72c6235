import { QueryClientProvider } from "@tanstack/react-query";
import { Suspense } from "react";
import { Outlet } from "react-router";
import { AuthProvider } from "../../core/auth/AuthProvider.tsx";
import { appQueryClient } from "../../core/cache/appQueryClient.ts";
import { LocalePreferencesProvider } from "../../core/preferences/LocalePreferencesProvider.tsx";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

/** Around every page but the two that stand alone. */
export function AppRoot() {
  return (
    <Suspense fallback={<FullPageLoader />}>
      <LocalePreferencesProvider>
        <QueryClientProvider client={appQueryClient}>
          <AuthProvider>
            <Outlet />
          </AuthProvider>
        </QueryClientProvider>
      </LocalePreferencesProvider>
    </Suspense>
  );
}
