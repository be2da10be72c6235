import { useLayoutEffect, useRef } from "react";
import { useLocation } from "react-router";
import { ToastStack } from "../../design-system/toasts/ToastStack.tsx";
import { useGlobalToasts } from "./useGlobalToasts.ts";

export function GlobalToastsHost() {
  const { pathname } = useLocation();
  const { toasts, removeToast, clearRouteScopedToasts } = useGlobalToasts();
  const lastPathname = useRef(pathname);
  // Before the effects of the new page, which may have something to say at once.
  useLayoutEffect(() => {
    if (lastPathname.current === pathname) return;
    lastPathname.current = pathname;
    clearRouteScopedToasts();
  }, [pathname, clearRouteScopedToasts]);
  return <ToastStack toasts={toasts} position="fixed-bottom-right" onToastRemoved={removeToast} />;
}
