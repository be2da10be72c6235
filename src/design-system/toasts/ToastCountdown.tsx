import { useEffect } from "react";
import { useStableCallback } from "../behaviour/useStableCallback.ts";

/** How long a toast is shown that closes by itself. */
export const TOAST_DURATION_MS = 3000;

/** Draws nothing. Another key starts it anew. */
export function ToastCountdown({ onEnd }: { onEnd: () => void }) {
  const end = useStableCallback(onEnd);
  useEffect(() => {
    const timer = setTimeout(end, TOAST_DURATION_MS);
    return () => clearTimeout(timer);
  }, [end]);
  return null;
}
