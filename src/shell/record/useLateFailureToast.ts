import { useTranslation } from "react-i18next";
import { useIsShown } from "../../design-system/behaviour/useIsShown.ts";
import { createFailureToast } from "../../design-system/toasts/createFailureToast.ts";
import { useLastingToast } from "../frame/useLastingToast.ts";

/**
 * Tells of a save that fails after its page has been left, and its banner with it. The message stays until it is closed:
 * the person is busy with something else by now.
 */
export function useLateFailureToast(formName: string) {
  const { t } = useTranslation();
  const tell = useLastingToast();
  const isShown = useIsShown();
  return (failure: unknown): void => {
    if (isShown.current) return;
    tell({ ...createFailureToast(failure, { title: t("FormSaveFailed", { formName }) }), variant: "banner" });
  };
}
