import { Outlet } from "react-router";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { FullPageLoader } from "../../design-system/loader/FullPageLoader.tsx";
import { LazyAppShell } from "./LazyAppShell.tsx";

/**
 * The help centre is open to everybody; the signed-in keep their frame around it. A frame that came later would take
 * away what was typed by then.
 */
export function HelpsLayoutGate() {
  const { isLoading, isAuthenticated } = useAuth();
  if (isAuthenticated) return <LazyAppShell />;
  return isLoading ? <FullPageLoader /> : <Outlet />;
}
