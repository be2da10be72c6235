import { useTranslation } from "react-i18next";
import { useAppStore } from "../../../core/session/AppContext.ts";
import { createFailureToast } from "../../../design-system/toasts/createFailureToast.ts";

/** Tells why a button that writes at once, and has no form around it, did not work. */
export function useFailureToast(formName: string) {
  const { t } = useTranslation();
  const addToast = useAppStore((state) => state.addGlobalToast);
  return (failure: unknown): void => {
    const toast = createFailureToast(failure, { title: t("FormSaveFailed", { formName }) });
    addToast({ ...toast, dismissOnRouteChange: false });
  };
}
