// Choosing a new password: for a forgotten one, and for one that somebody else has set.
import { ROUTES } from "../../addresses/ROUTES.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { serializeError } from "../../logging/serializeError.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { openForm } from "../forms/authForms.ts";
import { keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { leadToSignIn } from "./leadToSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showToast } from "./showToast.ts";
import { showFieldError, showFormError, submitForm } from "./submitForm.ts";

const { InvalidCode, TooManyAttempts, UnknownResetPasswordConfirmError } = AUTH_FORM_ERROR;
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
              openForm(state, "resetPasswordConfirmForm").fields.email = email;
            });
            keepWaitingStep({ form: "resetPasswordConfirmForm", email });
            if (output.nextStep.resetPasswordStep === "CONFIRM_RESET_PASSWORD_WITH_CODE") {
              navigate(ROUTES.AUTH_FORGET_PASSWORD_CONFIRM);
            }
          } catch (failure) {
            const label = "handleOnResetPasswordClicked/unknownErrors";
            const knownError = RESET_ERRORS.get(readErrorName(failure));
            showFormError(tools, label, "resetPasswordForm", knownError ?? UnknownResetPasswordError);
            if (!knownError) reportFlowFailure("Reset password failed", failure, email);
          }
        },
      ),

    async onResendResetCode(): Promise<void> {
      const label = "resendResetCode";
      const setLoading = (isLoading: boolean) =>
        change(`${label}/loading`, (state) => {
          const form = openForm(state, "resetPasswordConfirmForm");
          form.loading = isLoading;
          form.formError = null;
        });
      setLoading(true);
      try {
        const { resetPassword } = await import("../../identity/identityClient.ts");
        await resetPassword({ username: normalizeEmail(get().resetPasswordConfirmForm?.fields.email ?? "") });
        showToast(tools, `${label}/successToast`, "resend-code-success");
      } catch (failure) {
        logger.error("Failed to resend the reset code:", failure);
        showToast(tools, `${label}/errorToast`, "resend-code-error");
      } finally {
        setLoading(false);
      }
    },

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
