import { useEffect } from "react";
import { useTranslation } from "react-i18next";
import { useAuthStore } from "../../core/auth/AuthContext.ts";
import { STORAGE_FULL_EVENT } from "../../core/storage/localItems.ts";
import { ToastStack } from "../../design-system/toasts/ToastStack.tsx";

/** Messages that outlive the step from the signed-out pages into the dashboard, and those about the device. */
export function RootToasts() {
  const { t } = useTranslation();
  const toasts = useAuthStore((state) => state.toasts);
  const add = useAuthStore((state) => state.onToastAdded);
  const dismiss = useAuthStore((state) => state.onToastDismissed);

  useEffect(() => {
    const tellFull = () => {
      const toastId = "storage-full";
      dismiss(toastId);
      add({ toastId, color: "warning", title: t("DeviceStorageFull") });
    };
    window.addEventListener(STORAGE_FULL_EVENT, tellFull);
    return () => window.removeEventListener(STORAGE_FULL_EVENT, tellFull);
  }, [add, dismiss, t]);

  return <ToastStack toasts={toasts} position="fixed-bottom-right" onToastRemoved={dismiss} />;
}
