import i18next from "i18next";
import type { ToastItem } from "../../../core/toasts/ToastItem.ts";
import { createErrorToast, type FailedResult } from "../../../design-system/toasts/createErrorToast.ts";
import { OutcomeUnknown } from "../../records/lostAnswers.ts";

/** Why a customer was not saved, found or deleted, in words for whoever tried. */
export const createFailureToast = (failure: unknown): ToastItem =>
  createErrorToast(
    { error: failure as FailedResult["error"] },
    failure instanceof OutcomeUnknown ? { getErrorMessage: () => i18next.t("OutcomeUnknown") } : {},
  );
