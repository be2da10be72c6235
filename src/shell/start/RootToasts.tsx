import { useEffect, useState } from "react";
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { STORAGE_FULL_EVENT } from "../../core/storage/localItems.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { ToastStack } from "../../design-system/toasts/ToastStack.tsx";

const STORAGE_FULL = "storage-full";

/** Messages that outlive the step from the signed-out pages into the dashboard, and those about the device. */
export function RootToasts() {
  const { t } = useTranslation();
  const authToasts = useAuthStore((state) => state.toasts);
  const dismissAuthToast = useAuthStore((state) => state.onToastDismissed);
  // Not kept in a store that would write itself to the full storage. Every letter that is typed may find it full.
  const [isFull, setFull] = useState<boolean>();
  useEffect(() => {
    const tellFull = () => setFull((told) => told ?? true);
    window.addEventListener(STORAGE_FULL_EVENT, tellFull);
    return () => window.removeEventListener(STORAGE_FULL_EVENT, tellFull);
  }, []);

  const toasts: ToastItem[] = isFull
    ? [...authToasts, { toastId: STORAGE_FULL, color: "warning", title: t("DeviceStorageFull") }]
    : authToasts;
  return (
    <ToastStack
      toasts={toasts}
      position="fixed-bottom-right"
      onToastRemoved={(toastId) => (toastId === STORAGE_FULL ? setFull(false) : dismissAuthToast(toastId))}
    />
  );
}
