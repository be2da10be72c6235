import { useTranslation } from "react-i18next";
import { OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import { useFailureToast } from "../../shell/record/useFailureToast.ts";

/** For settings that were not saved, or may not have been. The form keeps what was typed. */
export function useSaveFailureToast() {
  const { t } = useTranslation();
  const tellFailure = useFailureToast();
  return (failure: unknown): void =>
    tellFailure(
      t("Error"),
      failure instanceof OutcomeUnknown ? failure : new Error(t("FailedToSaveSettings")),
    );
}
