// What makes an account for a new owner.
import { IDENTITY_ERROR, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { followSignUp, noteSignUpError, noteSignUpStep } from "../calls/followSignUp.ts";
import { signUp } from "../calls/signUp.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import type { AuthForm } from "../forms/authForms.ts";
import { dropWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { fillSignIn } from "./leadToSignIn.ts";
import { showToast } from "./showToast.ts";
import { showFieldError } from "./submitForm.ts";

export async function signUpOwner(
  tools: AuthTools,
  { password, ...fields }: AuthForm<"signUpForm">["fields"],
): Promise<void> {
  // The password is left out of the trimming: spaces in it count as typed.
  const [email, phoneNumber] = [fields.email.trim(), fields.phoneNumber.trim()];
  const [firstName, lastName] = [fields.firstName.trim(), fields.lastName.trim()];
  const prospect = { email, firstName, lastName, phoneNumber };
  // Not awaited, so a slow answer does not hold up the account. It starts before the provider has
  // accepted anything, which is why a failure is noted later by explainFailure.
  void followSignUp((session) => session.createSignupSession(prospect));
  try {
    const names = { given_name: firstName, family_name: lastName };
    await signUp(email, password, { ...names, phone_number: phoneNumber });
  } catch (failure) {
    explainFailure(tools, failure, email, "signUpForm", AUTH_FORM_ERROR.EmailHasAccount);
    // Returning here keeps the success toast and the code page for accounts that were really made.
    return showToast(tools, "newSignup/errorToast", "signup-error");
  }
  noteSignUpStep("email-confirm", ["signup"]);
  showToast(tools, "newSignup/successToast", "signup-success");
  askForEmailCode(tools, "navigateToSignupConfirmEmail", email);
}

export async function signUpFromBrochure(
  tools: AuthTools,
  { email: typedEmail, phoneNumber, businessName, password }: AuthForm<"brochureForm">["fields"],
): Promise<void> {
  // Normalized once at the start, so the signup session, the account and the code page all get the
  // same spelling. signUpOwner only trims the address.
  const email = normalizeEmail(typedEmail);
  void followSignUp((session) =>
    session.createBrochureSignupSession(email, phoneNumber.trim(), businessName.trim()),
  );
  try {
    // Only the address and the password go to the provider; the phone number and the business name
    // travel with the signup session above.
    await signUp(email, password);
    // Whoever names a business gets it, and can still take up an invitation later.
    dropWaitingStep();
    askForEmailCode(tools, "brochure/success", email);
  } catch (failure) {
    // The error at the field tells what to change, if the name is a known one; the toast comes
    // with every failure.
    explainFailure(tools, failure, email, "brochureForm", AUTH_FORM_ERROR.UsernameExists);
    showToast(tools, "brochure/error", "brochure-error");
  }
}

/** Tells at the e-mail what is wrong with it: only the identity provider knows. */
function explainFailure(
  tools: AuthTools,
  failure: unknown,
  email: string,
  form: "signUpForm" | "brochureForm",
  hasAccount: "EmailHasAccount" | "UsernameExistsException",
): void {
  logger.error("Sign-up error", failure);
  // Noted for every failure, before its name is looked at.
  noteSignUpError(failure, { status: "abandoned" });
  const name = readErrorName(failure);
  if (name === IDENTITY_ERROR.UsernameExists) {
    showFieldError(tools, "newSignup/emailExistsError", form, "email", hasAccount);
    // Prepares the login form without going there. With a taken address in the brochure form, for
    // example, the person sees UsernameExists at the e-mail and finds the address filled in at the
    // sign-in.
    fillSignIn(tools, "newSignup/emailExistsError", email);
  } else if (name === IDENTITY_ERROR.InvalidParameter) {
    // Names other than these two leave the form without a field error, and only the caller's toast
    // tells of the failure.
    showFieldError(tools, "newSignup/emailInvalidError", form, "email", "InvalidEmail");
  }
}
