/*
 * Builds the success toast for a saved form, with a random id so that two saves of one form stay
 * apart.
 */
import i18next from "i18next";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

export const createFormSavedToast = (formName: string): ToastItem => ({
  toastId: createRandomId(),
  color: "success",
  title: i18next.t("FormSaved", { formName }),
  children: i18next.t("FormSuccessfullySaved", { formName }),
});
