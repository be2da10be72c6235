/*
 * Wraps one toast of a stack. While leaving it is inert and loses its `onAction`, so no countdown
 * starts again, and `onFaded` runs when the wrapper's own animation ends, not one that bubbles up
 * from inside.
 */
import clsx from "clsx";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { Toast } from "./Toast.tsx";
import styles from "./ToastStack.module.css";

export type StackedToastProps = {
  toast: ToastItem;
  isLeaving: boolean;
  onFaded: () => void;
  /**
   * Reaches the card, where a changed value restarts the countdown.
   */
  countKey: string;
};

/** A toast in its place, which closes up behind it when it goes. */
export function StackedToast({ toast, isLeaving, onFaded, countKey }: StackedToastProps) {
  return (
    <div
      className={clsx(styles.place, isLeaving && styles.leaving)}
      inert={isLeaving}
      onAnimationEnd={({ target, currentTarget }) => isLeaving && target === currentTarget && onFaded()}
    >
      <div className={styles.room} role={toast.variant === "banner" ? "alert" : undefined}>
        <Toast {...toast} onAction={isLeaving ? undefined : toast.onAction} countKey={countKey} />
      </div>
    </div>
  );
}
