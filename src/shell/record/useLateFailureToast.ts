import { useTranslation } from "react-i18next";
import { useIsShown } from "../../design-system/behaviour/useIsShown.ts";
import { useFailureToast } from "./useFailureToast.ts";

/** Tells of a save that fails after its page has been left, and its banner with it. */
export function useLateFailureToast(formName: string) {
  const { t } = useTranslation();
  const tellFailure = useFailureToast();
  const isShown = useIsShown();
  return (failure: unknown): void => {
    if (!isShown.current) tellFailure(t("FormSaveFailed", { formName }), failure);
  };
}
