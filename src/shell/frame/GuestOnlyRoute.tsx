import { useEffect } from "react";
import { Navigate, Outlet, useLocation } from "react-router";
import { findInsideAddress } from "../../core/addresses/findInsideAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import type { SignInOrigin } from "../../core/auth/SignInOrigin.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { preloadModuleCategory } from "../../core/pages/modulePreloading.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

const PRELOAD_DELAY = 1000; // milliseconds

/**
 * The signed-out pages. Whoever is signed in goes on to where RequireAuth turned them away, or home; an invitation can
 * be for them as well.
 */
export function GuestOnlyRoute() {
  const { isLoading, isAuthenticated, cognitoUser } = useAuth();
  const { isSmallScreen: isMobile } = useTessaroScreenBreakpoint();
  const { state, pathname } = useLocation();
  useEffect(preloadShell, []);
  if (isLoading) return <FullPageLoader />;
  if (isAuthenticated && pathname !== ROUTES.AUTH_JOIN) {
    const wayOn = findWayOn(state, cognitoUser?.userId) ?? { to: ROUTES.DASHBOARD_LEGACY };
    return <Navigate {...wayOn} replace />;
  }
  return <Outlet context={{ isMobile }} />;
}

/** Whoever signs in needs it next. The sign-in page comes first. */
function preloadShell() {
  const timer = setTimeout(() => preloadModuleCategory("base"), PRELOAD_DELAY);
  return () => clearTimeout(timer);
}

/** With what its entry in the history holds: the page of a receipt knows its payment by that. */
function findWayOn(origin: Partial<SignInOrigin> | null, userId: string | undefined) {
  const { from, endedFor = userId } = origin ?? {};
  if (!from || endedFor !== userId) return undefined;
  // An address that begins with two slashes would lead out of the dashboard.
  const to = findInsideAddress(new URL(location.origin + from.pathname));
  return to === undefined ? undefined : { to, state: from.state };
}
