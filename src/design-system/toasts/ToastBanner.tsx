/*
 * Draws a toast as a coloured block around the shared `ToastContent`. Unlike the card it has no
 * countdown and no role of its own; in a stack, `StackedToast` supplies the alert role.
 */
import clsx from "clsx";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { ToastContent } from "./ToastContent.tsx";
import styles from "./toast.module.css";

/** Stays in its place on the page until somebody closes it. */
export function ToastBanner(toast: ToastItem) {
  const { color = "neutral", size, position, style } = toast;
  return (
    <div
      className={clsx(
        styles.message,
        styles.banner,
        styles[color],
        size === "small" && styles.small,
        position === "fixed-bottom-right" && styles.inCorner,
      )}
      style={style}
    >
      <ToastContent {...toast} />
    </div>
  );
}
