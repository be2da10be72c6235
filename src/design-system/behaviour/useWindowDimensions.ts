import { useSyncExternalStore } from "react";
import { SCREEN_BREAKPOINTS } from "../../core/device/screenSize.ts";

/** The part of the window that is in view, in px: an on-screen keyboard takes its share. */
export function useWindowDimensions() {
  const width = useSyncExternalStore(subscribe, () => window.visualViewport?.width ?? window.innerWidth);
  const height = useSyncExternalStore(subscribe, () => window.visualViewport?.height ?? window.innerHeight);
  return {
    windowDimensions: { width, height },
    isMobile: width > 0 && width < SCREEN_BREAKPOINTS.medium,
  };
}

function subscribe(onResize: () => void) {
  const viewport = window.visualViewport ?? window;
  viewport.addEventListener("resize", onResize);
  return () => viewport.removeEventListener("resize", onResize);
}
