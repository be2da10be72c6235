// Choosing a new password: for a forgotten one, and for one that somebody else has set.
import { ROUTES } from "../../addresses/ROUTES.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { serializeError } from "../../logging/serializeError.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { newForm, openForm } from "../forms/authForms.ts";
import { keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { leadToSignIn } from "./leadToSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { resendCode } from "./resendCode.ts";
import { showToast } from "./showToast.ts";
import { showFieldError, showFormError, submitForm } from "./submitForm.ts";

const { InvalidCode, NoAccountWithEmail, TooManyAttempts, UnknownResetPasswordConfirmError } =
  AUTH_FORM_ERROR;
const { UnknownResetPasswordError, UnknownSignInPasswordResetError } = AUTH_FORM_ERROR;

/** Failures that the person can do something about; nobody else needs to hear of them. */
const RESET_ERRORS = new Map<string | undefined, AuthErrorKey>([
  [IDENTITY_ERROR.ExpiredCode, AUTH_FORM_ERROR.CodeExpiredRequestNew],
  [IDENTITY_ERROR.LimitExceeded, TooManyAttempts],
  [IDENTITY_ERROR.TooManyFailedAttempts, TooManyAttempts],
]);

export function createPasswordActions(tools: AuthTools) {
  const { get, change, navigate } = tools;

  /** The password is set whatever happens now, so a failed sign-in goes on at the sign-in page. */
  async function enterWithNewPassword(
    label: string,
    email: string,
    signIn: () => Promise<{ isSignedIn: boolean }>,
  ) {
    showToast(tools, label, "reset-password-success");
    try {
      if ((await signIn()).isSignedIn) return await completeSignIn(tools);
    } catch (failure) {
      logger.error("Sign-in with the new password failed", failure);
    }
    leadToSignIn(tools, label, email);
  }

  async function explainRequestFailure(failure: unknown, email: string): Promise<void> {
    const flow = "handleOnResetPasswordClicked";
    const form = "resetPasswordForm";
    const name = readErrorName(failure);
    if (name === IDENTITY_ERROR.UserNotFound) {
      return showFieldError(tools, `${flow}/userNotFound`, form, "email", NoAccountWithEmail);
    }
    if (name === IDENTITY_ERROR.InvalidParameter && (await askToProveEmail(email))) return;
    const knownError = RESET_ERRORS.get(name);
    showFormError(tools, `${flow}/unknownErrors`, form, knownError ?? UnknownResetPasswordError);
    if (!knownError) reportFlowFailure("Reset password failed", failure, email);
  }

  /** No reset code goes to an e-mail that was never proven, so whoever gave up signing up does that first. */
  async function askToProveEmail(email: string): Promise<boolean> {
    try {
      const { resendSignUpCode } = await import("../../identity/identityClient.ts");
      await resendSignUpCode({ username: normalizeEmail(email) });
    } catch (failure) {
      logger.error("Failed to send a code that proves the e-mail", failure);
      return false;
    }
    askForEmailCode(tools, "handleOnResetPasswordClicked/userNotConfirmed", email);
    return true;
  }

  function explainResetFailure(failure: unknown, email: string): void {
    const flow = "handleOnResetPasswordConfirmedClicked";
    const form = "resetPasswordConfirmForm";
    logger.error(`${flow}: Error caught`, failure, { extra: { error: serializeError(failure) } });
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.CodeMismatch)) {
      showFieldError(tools, `${flow}/invalidCredentials`, form, "code", InvalidCode);
      return;
    }
    const knownError = RESET_ERRORS.get(readErrorName(failure));
    showFormError(tools, `${flow}/formError`, form, knownError ?? UnknownResetPasswordConfirmError);
    if (!knownError) reportFlowFailure("Reset password confirm failed", failure, email);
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
            const email = get().loginForm?.fields.email ?? "";
            await enterWithNewPassword(
              "handleSignInPasswordResetClicked/Completed",
              email,
              async () => session,
            );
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
              // Whatever was typed there belongs to another code.
              state.resetPasswordConfirmForm = newForm("resetPasswordConfirmForm");
              state.resetPasswordConfirmForm.fields.email = email;
            });
            keepWaitingStep({ form: "resetPasswordConfirmForm", email });
            if (output.nextStep.resetPasswordStep === "CONFIRM_RESET_PASSWORD_WITH_CODE") {
              navigate(ROUTES.AUTH_FORGET_PASSWORD_CONFIRM);
            }
          } catch (failure) {
            await explainRequestFailure(failure, email);
          }
        },
      ),

    onResendResetCode: () =>
      resendCode(tools, "resendResetCode", "resetPasswordConfirmForm", "code", async () => {
        const { resetPassword } = await import("../../identity/identityClient.ts");
        await resetPassword({ username: normalizeEmail(get().resetPasswordConfirmForm?.fields.email ?? "") });
      }),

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
            await enterWithNewPassword("handleOnResetPasswordConfirmedClicked/Completed", email, () =>
              openIdentitySession(email, password),
            );
          } catch (failure) {
            explainResetFailure(failure, email);
          }
        },
      ),
  };
}
