import { Navigate, Outlet, useLocation } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth, useAuthStore } from "../../core/auth/AuthContext.ts";
import type { SignInOrigin } from "../../core/auth/SignInOrigin.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

/**
 * Lets the signed-in through. Everybody else signs in first and is then led on to where they were going, but not to
 * where somebody has signed out.
 */
export function RequireAuth() {
  const { isLoading, isAuthenticated } = useAuth();
  const endedSession = useAuthStore((state) => state.endedSession);
  const from = useLocation();
  if (isAuthenticated) return <Outlet />;
  if (isLoading) return <FullPageLoader />;
  const origin: SignInOrigin = { from, endedFor: endedSession?.userId };
  const state = endedSession?.isLeft ? null : origin;
  // Whoever goes back before the sign-in page is drawn is led there again.
  return <Navigate key={from.key} to={ROUTES.AUTH_SIGN_IN} replace state={state} />;
}
