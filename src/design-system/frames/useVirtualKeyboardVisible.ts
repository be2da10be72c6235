/*
 * Infers an open keyboard from lost height, measured against the height at the first run of the
 * effect. A resize reaches the state and the callback only when the answer changes.
 */
import { useEffect, useRef, useState } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

type VirtualKeyboardOptions = {
  onVisibilityChange?: (isVisible: boolean) => void;
  /** How many px of the screen a keyboard takes at least. */
  threshold?: number;
  enabled?: boolean;
};

/** Whether a keyboard covers part of the screen. Only a touch screen has one. */
export function useVirtualKeyboardVisible(options: VirtualKeyboardOptions = {}) {
  const { onVisibilityChange, threshold = 150, enabled = true } = options;
  const [isVirtualKeyboardVisible, setVisible] = useState(false);
  // Mirrors the state for the listener, which can so compare without being subscribed anew at each
  // change.
  const isVisible = useRef(false);
  const fullHeight = useRef<number>(undefined);
  const report = useStableCallback(onVisibilityChange);

  useEffect(() => {
    if (!enabled || !isTouchScreen()) return;
    // Read only once, so that a new subscription while the keyboard is open does not take the
    // reduced height for the full one.
    fullHeight.current ??= readHeight();
    const viewport = window.visualViewport ?? window;
    const onResize = () => {
      // With 800 px and a threshold of 150, 650 px is not yet covered, but 649 is.
      const isCovered = (fullHeight.current ?? 0) - readHeight() > threshold;
      if (isCovered === isVisible.current) return;
      isVisible.current = isCovered;
      setVisible(isCovered);
      report(isCovered);
    };
    viewport.addEventListener("resize", onResize);
    return () => viewport.removeEventListener("resize", onResize);
  }, [enabled, threshold, report]);

  return { isVirtualKeyboardVisible };
}

const readHeight = () => window.visualViewport?.height ?? window.innerHeight;
const isTouchScreen = () => "ontouchstart" in window || navigator.maxTouchPoints > 0;
