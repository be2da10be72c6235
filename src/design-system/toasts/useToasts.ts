/*
 * Keeps a list of toasts in the order they were added and gives each an `onToastRemoved` that
 * takes it out again, which `ToastStack` calls when the toast closes.
 */
import { useCallback, useMemo, useState } from "react";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";

/** The toasts of one component, which end with it. */
export function useToasts() {
  const [items, setItems] = useState<readonly ToastItem[]>([]);
  // Working from `now` lets several calls in one event add up and keeps the function the same
  // between renders.
  const addToast = useCallback((toast: ToastItem) => setItems((now) => [...now, toast]), []);
  const deleteToast = useCallback(
    (toastId: string) => setItems((now) => now.filter((toast) => toast.toastId !== toastId)),
    [],
  );
  const clearAllToasts = useCallback(() => setItems([]), []);
  // Keeps the same array until `items` changes, because `useShownToasts` takes a new array for a
  // new list. The `onToastRemoved` set here replaces one the toast came with.
  const toasts = useMemo(
    () => items.map((toast) => ({ ...toast, onToastRemoved: () => deleteToast(toast.toastId) })),
    [items, deleteToast],
  );
  return { toasts, addToast, deleteToast, clearAllToasts };
}
