/*
 * Builds a success toast with a fresh id, translating its texts when called and handing the
 * address to the body text.
 */
import i18next from "i18next";
import type { ToastItem } from "../../core/toasts/ToastItem.ts";
import { createRandomId } from "../../core/values/createRandomId.ts";

export const createEmailSentToast = (email: string): ToastItem => ({
  toastId: createRandomId(),
  color: "success",
  title: i18next.t("EmailSentSuccessfully"),
  children: i18next.t("EmailSentSuccessfullyToo", { email }),
});
