import { useState } from "react";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";

interface ShownToast {
  toast: ToastItem;
  /** Taken out of the list, and still fading. */
  isLeaving: boolean;
}

/** The toasts of a list, each in its place until it has faded. */
export function useShownToasts(toasts: readonly ToastItem[]) {
  const [drawnFor, setDrawnFor] = useState(toasts);
  const [shown, setShown] = useState(() => follow([], toasts));
  if (drawnFor !== toasts) {
    setDrawnFor(toasts);
    setShown(follow(shown, toasts));
  }
  const dropFaded = (toastId: string) =>
    setShown((now) => now.filter(({ toast, isLeaving }) => !(isLeaving && toast.toastId === toastId)));
  return { shown, dropFaded };
}

/** New toasts come last, so those that stay and those that leave can keep their order. */
function follow(shown: readonly ShownToast[], toasts: readonly ToastItem[]): ShownToast[] {
  const byId = new Map(toasts.map((toast) => [toast.toastId, toast]));
  const old = shown.map(({ toast }): ShownToast => {
    const current = byId.get(toast.toastId);
    byId.delete(toast.toastId);
    return current ? toShown(current) : { toast, isLeaving: true };
  });
  return [...old, ...[...byId.values()].map(toShown)];
}

const toShown = (toast: ToastItem): ShownToast => ({ toast, isLeaving: false });
