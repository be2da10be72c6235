import { useCallback, useSyncExternalStore } from "react";

/** Whether the window is narrower than this, in px. */
export function useNarrowWindow(width: number): boolean {
  const subscribe = useCallback((onResize: () => void) => {
    window.addEventListener("resize", onResize);
    return () => window.removeEventListener("resize", onResize);
  }, []);
  return useSyncExternalStore(subscribe, () => window.innerWidth < width);
}
