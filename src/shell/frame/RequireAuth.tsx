import { Navigate, Outlet, useLocation } from "react-router";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";

/** Lets the signed-in through. Everybody else signs in first and is then led on to where they were going. */
export function RequireAuth() {
  const { isLoading, isAuthenticated } = useAuth();
  const from = useLocation();
  if (isAuthenticated) return <Outlet />;
  return isLoading ? <FullPageLoader /> : <Navigate to={ROUTES.AUTH_SIGN_IN} replace state={{ from }} />;
}
