// Choosing a new password: for a forgotten one, and for one that somebody else has set.
import { ROUTES } from "../../addresses/ROUTES.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { serializeError } from "../../logging/serializeError.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import { openForm } from "../forms/authForms.ts";
import type { AuthTools } from "./AuthTools.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showToast } from "./showToast.ts";
import { showFieldError, showFormError, submitForm } from "./submitForm.ts";

const { InvalidCode, UnknownResetPasswordConfirmError } = AUTH_FORM_ERROR;
const { UnknownResetPasswordError, UnknownSignInPasswordResetError } = AUTH_FORM_ERROR;

export function createPasswordActions(tools: AuthTools) {
  const { get, change, navigate } = tools;

  /** The password is set whatever happens now, so a failed sign-in goes on at the sign-in page. */
  async function enterWithNewPassword(label: string, signIn: () => Promise<{ isSignedIn: boolean }>) {
    showToast(tools, label, "reset-password-success");
    try {
      if ((await signIn()).isSignedIn) return await completeSignIn(tools);
    } catch (failure) {
      logger.error("Sign-in with the new password failed", failure);
    }
    navigate(ROUTES.AUTH_SIGN_IN);
  }

  function explainResetFailure(failure: unknown, email: string): void {
    const flow = "handleOnResetPasswordConfirmedClicked";
    const form = "resetPasswordConfirmForm";
    logger.error(`${flow}: Error caught`, failure, { extra: { error: serializeError(failure) } });
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.CodeMismatch)) {
      showFieldError(tools, `${flow}/invalidCredentials`, form, "code", InvalidCode);
    } else {
      showFormError(tools, `${flow}/unknownErrors`, form, UnknownResetPasswordConfirmError);
      reportFlowFailure("Reset password confirm failed", failure, email);
    }
  }

  return {
    /** Answers the demand for a new password that came with the sign-in. */
    onSignInPasswordResetClicked: () =>
      submitForm(
        tools,
        "handleSignInPasswordResetClicked/submittedOnce",
        "signInConfirmPasswordResetForm",
        "validateSignInConfirmPasswordReset",
        async ({ password }) => {
          try {
            const { confirmSignIn } = await import("../../identity/identityClient.ts");
            const session = await confirmSignIn({ challengeResponse: password });
            await enterWithNewPassword("handleSignInPasswordResetClicked/Completed", async () => session);
          } catch (failure) {
            const label = "handleSignInPasswordResetClicked/unknownErrors";
            logger.error("Error occurred", failure);
            showFormError(tools, label, "signInConfirmPasswordResetForm", UnknownSignInPasswordResetError);
            reportFlowFailure("Sign-in password reset failed", failure, get().loginForm?.fields.email);
          }
        },
      ),

    onResetPasswordClicked: () =>
      submitForm(
        tools,
        "handleOnResetPasswordClicked/setLoading",
        "resetPasswordForm",
        "validateResetPassword",
        async ({ email }) => {
          try {
            const { resetPassword } = await import("../../identity/identityClient.ts");
            const output = await resetPassword({ username: normalizeEmail(email) });
            change("handleOnResetPasswordClicked/populateEmail", (state) => {
              openForm(state, "resetPasswordForm").output = output;
              openForm(state, "resetPasswordConfirmForm").fields.email = email;
            });
            if (output.nextStep.resetPasswordStep === "CONFIRM_RESET_PASSWORD_WITH_CODE") {
              navigate(ROUTES.AUTH_FORGET_PASSWORD_CONFIRM);
            }
          } catch (failure) {
            const label = "handleOnResetPasswordClicked/unknownErrors";
            showFormError(tools, label, "resetPasswordForm", UnknownResetPasswordError);
            reportFlowFailure("Reset password failed", failure, email);
          }
        },
      ),

    onResetPasswordConfirmClicked: () =>
      submitForm(
        tools,
        "handleResetPasswordConfirmForm/submittedOnce",
        "resetPasswordConfirmForm",
        "validateResetPasswordConfirm",
        async ({ email, code, password }) => {
          try {
            const { confirmResetPassword } = await import("../../identity/identityClient.ts");
            const username = normalizeEmail(email);
            await confirmResetPassword({ username, confirmationCode: code, newPassword: password });
            await enterWithNewPassword("handleOnResetPasswordConfirmedClicked/Completed", () =>
              openIdentitySession(email, password),
            );
          } catch (failure) {
            explainResetFailure(failure, email);
          }
        },
      ),
  };
}
