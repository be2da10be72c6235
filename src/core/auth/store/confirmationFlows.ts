// What proves a new account's e-mail, and lets its owner in.
import { logger } from "../../logging/logger.ts";
import { confirmSignUpAndSignIn } from "../calls/confirmSignUpAndSignIn.ts";
import { noteSignUpError, noteSignUpStep } from "../calls/followSignUp.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import { findTypedPassword } from "../forms/findTypedPassword.ts";
import type { AuthTools } from "./AuthTools.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { joinWaitingBusiness } from "./joinWaitingBusiness.ts";
import { leadToSignIn } from "./leadToSignIn.ts";
import { showToast } from "./showToast.ts";
import { showFormError } from "./submitForm.ts";

const { UnknownSignUpConfirmError } = AUTH_FORM_ERROR;

/**
 * Does not reject when the confirmation fails: expected errors are shown inside confirm, and
 * whatever is thrown there ends up here as the unknown error, with a log entry and a toast.
 */
export async function confirmEmail(tools: AuthTools, email: string, code: string): Promise<void> {
  try {
    await confirm(tools, email, code);
  } catch (failure) {
    const label = "signupConfirmEmail/unexpectedError";
    logger.error("Unexpected signup confirmation error", failure);
    noteSignUpError(failure);
    showFormError(tools, label, "signupConfirmEmailForm", UnknownSignUpConfirmError);
    showToast(tools, "signupConfirmEmail/errorToast", "signup-email-error");
  }
}

async function confirm(tools: AuthTools, email: string, code: string): Promise<void> {
  noteSignUpStep("email-confirm", ["signup"]);
  // Undefined after a reload, since the kept step holds no password.
  const password = findTypedPassword(tools.get(), email);
  const { success, formError } = await confirmSignUpAndSignIn(email, code, password);
  if (formError !== undefined) {
    // Only the unknown error is noted as a sign-up error; the others are just shown at the form.
    if (formError === UnknownSignUpConfirmError) noteSignUpError(formError);
    return showFormError(tools, "signupConfirmEmail/error", "signupConfirmEmailForm", formError);
  }
  // Asked only after a successful sign-in. If it answers true, the flow ends here, without the
  // business-setup step, completeSignIn or the success toast.
  if (success && (await joinWaitingBusiness(tools, email))) return;
  noteSignUpStep("business-setup", ["signup", "email-confirm"]);
  // Neither an error nor success means that the person still has to sign in herself, so she is led
  // there with her e-mail. The success toast follows in both cases.
  if (success) await completeSignIn(tools);
  else leadToSignIn(tools, "signupConfirmEmail/signIn", email);
  showToast(tools, "signupConfirmEmail/successToast", "signup-email-confirmed");
}
