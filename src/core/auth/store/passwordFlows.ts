// Choosing a new password: for a forgotten one, and for one that somebody else has set.
import { ROUTES } from "../../addresses/ROUTES.ts";
import * as identity from "../../identity/identityClient.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { serializeError } from "../../logging/serializeError.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { newForm, openForm } from "../forms/authForms.ts";
import { findWaitingInvitation, keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { joinWaitingBusiness } from "./joinWaitingBusiness.ts";
import { leadToSignIn } from "./leadToSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showToast } from "./showToast.ts";
import { showFieldError, showFormError } from "./submitForm.ts";

const { InvalidCode, NoAccountWithEmail, TooManyAttempts, UnknownResetPasswordConfirmError } =
  AUTH_FORM_ERROR;
const { TemporaryPasswordNotAccepted, UnknownResetPasswordError, UnknownSignInPasswordResetError } =
  AUTH_FORM_ERROR;

/** Failures that the person can do something about; nobody else needs to hear of them. */
const RESET_ERRORS = new Map<string | undefined, AuthErrorKey>([
  [IDENTITY_ERROR.ExpiredCode, AUTH_FORM_ERROR.CodeExpiredRequestNew],
  [IDENTITY_ERROR.LimitExceeded, TooManyAttempts],
  [IDENTITY_ERROR.TooManyFailedAttempts, TooManyAttempts],
]);

/** Answers the demand for a new password that came with the sign-in. */
export async function replaceTemporaryPassword(tools: AuthTools, password: string): Promise<void> {
  const flow = "handleSignInPasswordResetClicked";
  // The login form still holds what was typed at the sign-in. The temporary password is needed
  // only if the demand has to be renewed.
  const { email = "", password: temporary = "" } = tools.get().loginForm?.fields ?? {};
  try {
    // Has to come before enterWithNewPassword, which starts by announcing success: a refused
    // password would otherwise get that toast.
    const session = await answerDemand(password, () => openIdentitySession(email, temporary));
    // The session is open already, so the callback only hands it over; confirmReset has to sign in
    // at this point.
    await enterWithNewPassword(tools, `${flow}/Completed`, email, async () => session);
  } catch (failure) {
    // answerDemand takes the first NotAuthorized as a lapsed demand. One that arrives here comes
    // from the renewed sign-in or from the second answer, so the person has to start again with
    // the temporary password.
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.NotAuthorized)) {
      leadToSignIn(tools, `${flow}/temporaryPassword`, email);
      return showFormError(tools, `${flow}/temporaryPassword`, "loginForm", TemporaryPasswordNotAccepted);
    }
    const form = "signInConfirmPasswordResetForm";
    logger.error("Error occurred", failure);
    showFormError(tools, `${flow}/unknownErrors`, form, UnknownSignInPasswordResetError);
    reportFlowFailure("Sign-in password reset failed", failure, email);
  }
}

/** The demand lapses after some minutes; signing in once more renews it. */
async function answerDemand(challengeResponse: string, signInAgain: () => Promise<unknown>) {
  try {
    // The await keeps a rejection inside this try; a bare return would pass it to the caller, and
    // the demand would not be renewed.
    return await identity.confirmSignIn({ challengeResponse });
  } catch (failure) {
    if (!isIdentityErrorNamed(failure, IDENTITY_ERROR.NotAuthorized)) throw failure;
    await signInAgain();
    // Tried once more and not guarded: a second refusal goes to the caller, so this can't go round
    // in circles.
    return identity.confirmSignIn({ challengeResponse });
  }
}

/**
 * Shared by the first request and the resend button, so both name the account in the same way.
 */
export const sendResetCode = (email: string) => identity.resetPassword({ username: normalizeEmail(email) });

export async function requestReset(tools: AuthTools, email: string): Promise<void> {
  try {
    const output = await sendResetCode(email);
    tools.change("handleOnResetPasswordClicked/populateEmail", (state) => {
      openForm(state, "resetPasswordForm").output = output;
      // Whatever was typed there belongs to another code.
      state.resetPasswordConfirmForm = newForm("resetPasswordConfirmForm");
      // Kept as typed, since sendResetCode and confirmReset each normalize it before they call the
      // provider.
      state.resetPasswordConfirmForm.fields.email = email;
    });
    // The invitation found for this address goes along with the new step, so that
    // joinWaitingBusiness can still find it after the reset.
    keepWaitingStep({
      form: "resetPasswordConfirmForm",
      email,
      invitation: findWaitingInvitation(email),
    });
    // With any other step the person stays on this page, and the output is in the form's state.
    if (output.nextStep.resetPasswordStep === "CONFIRM_RESET_PASSWORD_WITH_CODE") {
      tools.navigate(ROUTES.AUTH_FORGET_PASSWORD_CONFIRM);
    }
  } catch (failure) {
    await explainRequestFailure(tools, failure, email);
  }
}

async function explainRequestFailure(tools: AuthTools, failure: unknown, email: string): Promise<void> {
  const flow = "handleOnResetPasswordClicked";
  const form = "resetPasswordForm";
  const name = readErrorName(failure);
  if (name === IDENTITY_ERROR.UserNotFound) {
    return showFieldError(tools, `${flow}/userNotFound`, form, "email", NoAccountWithEmail);
  }
  // This name can also stand for an address that was never proven, and sending a sign-up code is
  // the test. If it goes out, the person moves on to that code and sees no error. If not, the name
  // is missing from RESET_ERRORS, so the unknown error is shown and reported.
  if (name === IDENTITY_ERROR.InvalidParameter && (await askToProveEmail(tools, email))) return;
  const knownError = RESET_ERRORS.get(name);
  showFormError(tools, `${flow}/unknownErrors`, form, knownError ?? UnknownResetPasswordError);
  if (!knownError) reportFlowFailure("Reset password failed", failure, email);
}

/** No reset code goes to an e-mail that was never proven, so whoever gave up signing up does that first. */
async function askToProveEmail(tools: AuthTools, email: string): Promise<boolean> {
  try {
    await identity.resendSignUpCode({ username: normalizeEmail(email) });
  } catch (failure) {
    logger.error("Failed to send a code that proves the e-mail", failure);
    return false;
  }
  // Comes after the try, so the page changes only when the provider has accepted the request for a
  // code.
  askForEmailCode(tools, "handleOnResetPasswordClicked/userNotConfirmed", email);
  return true;
}

export async function confirmReset(
  tools: AuthTools,
  { email, code, password }: Record<"email" | "code" | "password", string>,
): Promise<void> {
  const flow = "handleOnResetPasswordConfirmedClicked";
  try {
    const username = normalizeEmail(email);
    // From here on the old password is gone. A failed sign-in afterwards is dealt with inside
    // enterWithNewPassword and does not show as a failed reset.
    await identity.confirmResetPassword({ username, confirmationCode: code, newPassword: password });
    await enterWithNewPassword(tools, `${flow}/Completed`, email, () => openIdentitySession(email, password));
  } catch (failure) {
    const form = "resetPasswordConfirmForm";
    logger.error(`${flow}: Error caught`, failure, { extra: { error: serializeError(failure) } });
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.CodeMismatch)) {
      return showFieldError(tools, `${flow}/invalidCredentials`, form, "code", InvalidCode);
    }
    // A known failure is shown and goes no further: LimitExceeded, for example, gives
    // TooManyAttempts and no report. A name outside the map gives the unknown error and a report.
    const knownError = RESET_ERRORS.get(readErrorName(failure));
    showFormError(tools, `${flow}/formError`, form, knownError ?? UnknownResetPasswordConfirmError);
    if (!knownError) reportFlowFailure("Reset password confirm failed", failure, email);
  }
}

/** The password is set whatever happens now, so a failed sign-in goes on at the sign-in page. */
async function enterWithNewPassword(
  tools: AuthTools,
  label: string,
  email: string,
  signIn: () => Promise<{ isSignedIn: boolean }>,
): Promise<void> {
  showToast(tools, label, "reset-password-success");
  try {
    // An answer that is not signed in throws nothing; it falls through to the sign-in page just as
    // a failure does.
    if ((await signIn()).isSignedIn) {
      // If the service can't be reached, this throws into the catch below, and leadToSignIn keeps
      // the invitation for the next sign-in.
      if (await joinWaitingBusiness(tools, email)) return;
      // Awaited here so that a failure of completeSignIn also ends at the sign-in page.
      return await completeSignIn(tools);
    }
  } catch (failure) {
    logger.error("Sign-in with the new password failed", failure);
  }
  leadToSignIn(tools, label, email);
}
