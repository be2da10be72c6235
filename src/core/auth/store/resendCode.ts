/*
 * Makes one attempt at sending a new code and shows its course in the caller's form and in toasts.
 * The caller supplies the sending itself, so the same steps serve different forms and code fields.
 * A failed sending ends here as false, not as a rejection.
 */
import { logger } from "../../logging/logger.ts";
import { type AuthFormName, openForm } from "../forms/authForms.ts";
import type { StoreFormState } from "../forms/StoreFormState.ts";
import type { AuthTools } from "./AuthTools.ts";
import { dropOutcomes, showToast } from "./showToast.ts";

/** Answers whether a new code is on its way. What was typed of the old one is of no use then. */
export async function resendCode(
  tools: AuthTools,
  label: string,
  formName: AuthFormName,
  field: "pin" | "code",
  send: () => Promise<unknown>,
): Promise<boolean> {
  // Old outcomes go first, so that only the toast of this attempt is left.
  tools.change(label, dropOutcomes);
  const changeForm = (changes: Partial<StoreFormState>, typed: Record<string, string> = {}) =>
    tools.change(label, (state) => {
      const form: StoreFormState = openForm(state, formName);
      Object.assign(form, changes);
      Object.assign(form.fields, typed);
    });
  changeForm({ loading: true, formError: null });
  try {
    await send();
    changeForm({ loading: false, fieldErrors: {} }, { [field]: "" });
    showToast(tools, `${label}/successToast`, "resend-code-success");
    return true;
  } catch (failure) {
    logger.error("Failed to resend code:", failure);
    // The typed code and its field errors stay, since no new code has replaced the old one.
    changeForm({ loading: false });
    showToast(tools, `${label}/errorToast`, "resend-code-error");
    return false;
  }
}
