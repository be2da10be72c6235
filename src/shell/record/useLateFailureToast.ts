import { useTranslation } from "react-i18next";
import { useAppStore } from "../../core/session/AppContext.ts";
import { useIsShown } from "../../design-system/behaviour/useIsShown.ts";
import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";

/** Tells of a save that fails after its page has been left, and its banner with it. */
export function useLateFailureToast(formName: string) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  const isShown = useIsShown();
  return (failure: unknown): void => {
    if (isShown.current) return;
    const toast = createFailureToast(failure, { title: t("FormSaveFailed", { formName }) });
    addToast({ ...toast, dismissOnRouteChange: false });
  };
}
