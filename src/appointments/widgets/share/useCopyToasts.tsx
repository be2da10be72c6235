/*
 * Writes a text to the clipboard and reports the outcome as a small toast. The hook returns the
 * copy function together with the stack of toasts, and the caller has to render that stack, or the
 * outcome stays unseen.
 */
import { useTranslation } from "react-i18next";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { ToastStack } from "../../../design-system/toasts/ToastStack.tsx";
import { useToasts } from "../../../design-system/toasts/useToasts.ts";

/** Copies texts, and says inside the dialog whether that worked. */
export function useCopyToasts() {
  const { t } = useTranslation();
  const { toasts, addToast, deleteToast } = useToasts();
  return {
    async copy(text: string, success: { title: string; children?: string }): Promise<void> {
      const toast = { toastId: createRandomId(), size: "small" } as const;
      try {
        // The browser may reject the write, and `navigator.clipboard` is undefined outside a
        // secure context. Both end in the catch, so callers can drop the promise with `void`.
        await navigator.clipboard.writeText(text);
        addToast({ ...toast, ...success, color: "success", iconName: "tick" });
      } catch {
        addToast({ ...toast, color: "danger", title: t("CopyRefused") });
      }
    },
    toastStack: <ToastStack position="inline" toasts={toasts} onToastRemoved={deleteToast} />,
  };
}
