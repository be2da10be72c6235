import { Outlet } from "react-router";
import { useAuth } from "../../core/auth/AuthContext.ts";
import { LazyAppShell } from "./LazyAppShell.tsx";

/** The help centre is open to everybody; the signed-in keep their frame around it. */
export const HelpsLayoutGate = () => (useAuth().isAuthenticated ? <LazyAppShell /> : <Outlet />);
