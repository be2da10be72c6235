import { IDENTITY_ERROR, isIdentityErrorNamed, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import { openIdentitySession } from "./openIdentitySession.ts";

interface SignUpConfirmation {
  /** The e-mail is proven and the person signed in at the identity provider. */
  success: boolean;
  /** Without one the e-mail is proven, and whoever is not signed in goes on at the sign-in page. */
  formError?: ConfirmationError;
}

type ConfirmationError =
  | "InvalidEmailCode"
  | "CodeExpiredRequestNew"
  | "UsernameExistsException"
  | "InvalidConfirmationCode"
  | "TooManyAttemptsTryLater"
  | "UnknownSignUpConfirmError";

const CONFIRMATION_ERRORS = new Map<string | undefined, ConfirmationError>([
  [IDENTITY_ERROR.CodeMismatch, AUTH_FORM_ERROR.InvalidEmailCode],
  [IDENTITY_ERROR.ExpiredCode, AUTH_FORM_ERROR.CodeExpiredRequestNew],
  [IDENTITY_ERROR.UsernameExists, AUTH_FORM_ERROR.UsernameExists],
  [IDENTITY_ERROR.LimitExceeded, AUTH_FORM_ERROR.TooManyAttempts],
  [IDENTITY_ERROR.TooManyFailedAttempts, AUTH_FORM_ERROR.TooManyAttempts],
]);

/** The password is the one typed when signing up, where the page still has it. */
export async function confirmSignUpAndSignIn(
  email: string,
  code: string,
  password: string | undefined,
): Promise<SignUpConfirmation> {
  try {
    const step = await confirmEmail(normalizeEmail(email), code);
    if (step === undefined) return { success: false, formError: AUTH_FORM_ERROR.InvalidConfirmationCode };
    return { success: await signInAfterSignUp(email, password, step) };
  } catch (failure) {
    logger.error("Sign-up error", failure);
    const formError =
      CONFIRMATION_ERRORS.get(readErrorName(failure)) ?? AUTH_FORM_ERROR.UnknownSignUpConfirmError;
    return { success: false, formError };
  }
}

/** The step that follows; undefined while the sign-up is not complete. */
async function confirmEmail(username: string, confirmationCode: string): Promise<string | undefined> {
  const { confirmSignUp } = await import("../../identity/identityClient.ts");
  try {
    const { isSignUpComplete, nextStep } = await confirmSignUp({ username, confirmationCode });
    return isSignUpComplete ? nextStep.signUpStep : undefined;
  } catch (failure) {
    // Refused because it is confirmed already: the answer to an earlier try was lost on its way.
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.NotAuthorized)) return "DONE";
    throw failure;
  }
}

/** The identity client's own sign-in ends three minutes after the sign-up; the password always works. */
async function signInAfterSignUp(email: string, password: string | undefined, step: string) {
  const identity = await import("../../identity/identityClient.ts");
  try {
    if (password) await openIdentitySession(email, password);
    else if (step === "COMPLETE_AUTO_SIGN_IN") await identity.autoSignIn();
  } catch (failure) {
    logger.error("Sign-in error after sign-up:", failure);
  }
  // The open session may be another person's.
  const { tokens } = await identity.fetchAuthSession();
  const signedInEmail = tokens?.idToken?.payload.email;
  return typeof signedInEmail === "string" && normalizeEmail(signedInEmail) === normalizeEmail(email);
}
