import i18next from "i18next";
import { describeFailure } from "../../core/services/describeFailure.ts";
import { OutcomeUnknown } from "../../core/services/lostAnswers.ts";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

/** For settings that were not saved, or may not have been. The form keeps what was typed. */
export const createSaveFailureToast = (failure: unknown): ToastItem => ({
  toastId: createRandomId(),
  color: "danger",
  title: i18next.t("Error"),
  children: failure instanceof OutcomeUnknown ? describeFailure(failure) : i18next.t("FailedToSaveSettings"),
  dismissOnRouteChange: false,
});
