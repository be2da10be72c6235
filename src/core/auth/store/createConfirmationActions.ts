// Proving a new account's e-mail with the code that was sent there.
import { logger } from "../../logging/logger.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { followSignUp, noteSignUpError, noteSignUpStep } from "../calls/followSignUp.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import { openForm } from "../forms/authForms.ts";
import { findTypedPassword } from "../forms/findTypedPassword.ts";
import type { AuthTools } from "./AuthTools.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { joinWaitingBusiness } from "./joinWaitingBusiness.ts";
import { leadToSignIn } from "./leadToSignIn.ts";
import { resendCode } from "./resendCode.ts";
import { showToast } from "./showToast.ts";
import { showFormError, submitForm } from "./submitForm.ts";

const { UnknownSignUpConfirmError } = AUTH_FORM_ERROR;

export function createConfirmationActions(tools: AuthTools) {
  const { get, change } = tools;

  /** The forms are empty after a reload, which phones make while the person reads the code's message. */
  async function findEmail(): Promise<string | undefined> {
    const { signupConfirmEmailForm, joinConfirmForm, signUpForm } = get();
    const emails = [signupConfirmEmailForm, joinConfirmForm, signUpForm].map((form) => form?.fields.email);
    return (
      emails.find((email) => email?.trim()) ??
      (await followSignUp((session) => session.readUnconfirmedEmail()))
    );
  }

  async function confirm(email: string, code: string): Promise<void> {
    noteSignUpStep("email-confirm", ["signup"]);
    const { confirmSignUpAndSignIn } = await import("../calls/confirmSignUpAndSignIn.ts");
    const password = findTypedPassword(get(), email);
    const { success, formError } = await confirmSignUpAndSignIn(email, code, password);
    if (formError !== undefined) {
      if (formError === UnknownSignUpConfirmError) noteSignUpError(formError);
      return showFormError(tools, "signupConfirmEmail/error", "signupConfirmEmailForm", formError);
    }
    if (success && (await joinWaitingBusiness(tools, email))) return;
    noteSignUpStep("business-setup", ["signup", "email-confirm"]);
    if (success) await completeSignIn(tools);
    else leadToSignIn(tools, "signupConfirmEmail/signIn", email);
    showToast(tools, "signupConfirmEmail/successToast", "signup-email-confirmed");
  }

  return {
    async onSignupConfirmEmailSubmitted(): Promise<void> {
      const email = await findEmail();
      if (email === undefined) return showToast(tools, "sessionNotFound/toast", "session-not-found");
      change("signupConfirmEmail/email", (state) => {
        openForm(state, "signupConfirmEmailForm").fields.email = email;
      });
      await submitForm(
        tools,
        "signupConfirmEmail/submittedOnce",
        "signupConfirmEmailForm",
        "validateSignupConfirmEmail",
        async ({ pin }) => {
          try {
            await confirm(email, pin.trim());
          } catch (failure) {
            const label = "signupConfirmEmail/unexpectedError";
            logger.error("Unexpected signup confirmation error", failure);
            noteSignUpError(failure);
            showFormError(tools, label, "signupConfirmEmailForm", UnknownSignUpConfirmError);
            showToast(tools, "signupConfirmEmail/errorToast", "signup-email-error");
          }
        },
      );
    },

    onResendSignupCode: () =>
      resendCode(
        tools,
        "resendSignupCode",
        get().joinConfirmForm ? "joinConfirmForm" : "signupConfirmEmailForm",
        "pin",
        async () => {
          const email = await findEmail();
          if (email === undefined) throw new Error("No username found for resending code");
          const { resendSignUpCode } = await import("../../identity/identityClient.ts");
          await resendSignUpCode({ username: normalizeEmail(email) });
        },
      ),
  };
}
