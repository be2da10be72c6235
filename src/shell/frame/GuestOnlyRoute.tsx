import { type Location, Navigate, Outlet, useLocation } from "react-router";
import { findInsideAddress } from "../../core/addresses/findInsideAddress.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { useTessaroScreenBreakpoint } from "../../core/device/useTessaroScreenBreakpoint.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

/** The signed-out pages. Whoever is signed in goes on to where RequireAuth turned them away, or home. */
export function GuestOnlyRoute() {
  const { isLoading, isAuthenticated } = useAuth();
  const { isSmallScreen: isMobile } = useTessaroScreenBreakpoint();
  const { state } = useLocation();
  if (isLoading) return <FullPageLoader />;
  if (isAuthenticated) return <Navigate to={readOrigin(state) ?? ROUTES.DASHBOARD_LEGACY} replace />;
  return <Outlet context={{ isMobile }} />;
}

/** An address that begins with two slashes would lead out of the dashboard. */
function readOrigin(state: { from?: Location } | null): string | undefined {
  return state?.from && findInsideAddress(new URL(location.origin + state.from.pathname));
}
