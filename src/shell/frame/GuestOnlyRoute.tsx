import { useEffect } from "react";
import { type Location, Navigate, Outlet, useLocation } from "react-router";
import { findInsideAddress } from "../../core/addresses/findInsideAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { preloadModuleCategory } from "../../core/pages/modulePreloading.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

const PRELOAD_DELAY = 1000; // milliseconds

/** The signed-out pages. Whoever is signed in goes on to where RequireAuth turned them away, or home. */
export function GuestOnlyRoute() {
  const { isLoading, isAuthenticated } = useAuth();
  const { isSmallScreen: isMobile } = useTessaroScreenBreakpoint();
  const { state } = useLocation();
  useEffect(preloadShell, []);
  if (isLoading) return <FullPageLoader />;
  if (isAuthenticated) return <Navigate to={readOrigin(state) ?? ROUTES.DASHBOARD_LEGACY} replace />;
  return <Outlet context={{ isMobile }} />;
}

/** Whoever signs in needs it next. The sign-in page comes first. */
function preloadShell() {
  const timer = setTimeout(() => preloadModuleCategory("base"), PRELOAD_DELAY);
  return () => clearTimeout(timer);
}

/** An address that begins with two slashes would lead out of the dashboard. */
function readOrigin(state: { from?: Location } | null): string | undefined {
  return state?.from && findInsideAddress(new URL(location.origin + state.from.pathname));
}
