// Becoming a member by the link of an invitation, for whoever has no account yet.
import type { InvitedMember } from "../../../../contracts/services/AccountActions.ts";
import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { confirmSignUpAndSignIn } from "../calls/confirmSignUpAndSignIn.ts";
import { enterBusiness, nameJoinFailure } from "../calls/joinBusiness.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { signUp } from "../calls/signUp.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import type { AuthForm } from "../forms/authForms.ts";
import { findTypedPassword } from "../forms/findTypedPassword.ts";
import { findWaitingInvitation } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { fillSignIn, leadToSignIn } from "./leadToSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showToast } from "./showToast.ts";
import { showFormError } from "./submitForm.ts";

const { UnknownSignUpConfirmError, UnknownSignUpError, UsernameExists } = AUTH_FORM_ERROR;

/** The ids are the link's; the account service checks that the business knows of it. */
export async function signUpInvited(
  tools: AuthTools,
  { businessId, userId }: InvitedMember,
  { email, password, firstName, lastName }: AuthForm<"signUpForm">["fields"],
): Promise<void> {
  const names = { given_name: firstName.trim(), family_name: lastName.trim() };
  const claim = { "custom:businessId": businessId, "custom:userId": userId };
  try {
    // CONFIRM_SIGN_UP ends this flow for now: the code is typed into joinConfirmForm, and
    // confirmInvited goes on from there. Any other step counts as an account that is ready, and
    // the password just typed signs in at once.
    const step = await signUp(email, password, { ...names, ...claim });
    if (step === "CONFIRM_SIGN_UP") {
      return askForEmailCode(tools, "handleSignUpClicked/confirm", email, "joinConfirmForm");
    }
    await openIdentitySession(email, password);
    // acceptInvitation catches its own failures, so a failed join does not come out below as a
    // failed sign-up.
    await acceptInvitation(tools, email, "signUpForm");
  } catch (failure) {
    if (isIdentityErrorNamed(failure, IDENTITY_ERROR.UsernameExists)) {
      const label = "handleSignUpClicked/invalidCredentials";
      // Unlike leadToSignIn, this does not navigate: the person stays with the error, and the
      // login form already has the address.
      fillSignIn(tools, label, email);
      return showFormError(tools, label, "signUpForm", UsernameExists);
    }
    showFormError(tools, "handleSignUpClicked/unknownErrors", "signUpForm", UnknownSignUpError);
    reportFlowFailure("Sign up failed", failure, email);
  }
}

/**
 * Ends in one of three ways once the code has been sent. Success goes on to the business, a
 * missing formError without success leads to the sign-in page, and a formError is shown at the
 * confirm form.
 */
export async function confirmInvited(
  tools: AuthTools,
  { pin, email: knownEmail }: AuthForm<"joinConfirmForm">["fields"],
): Promise<void> {
  const { signUpForm, user } = tools.get();
  // An empty string is passed over like a missing value: with the confirm form's address empty,
  // the sign-up form's is taken, and after that the signed-in user's.
  const email = knownEmail || signUpForm?.fields.email || user?.email;
  if (!email) return showToast(tools, "sessionNotFound/toast", "session-not-found");
  // Only the code and the address are taken from this form, so the password is looked up in the
  // state by the address.
  const password = findTypedPassword(tools.get(), email);
  const { success, formError } = await confirmSignUpAndSignIn(email, pin.trim(), password);
  if (success) return acceptInvitation(tools, email, "joinConfirmForm");
  if (formError === undefined) return leadToSignIn(tools, "handleJoinConfirmed/signIn", email);
  showFormError(tools, "handleJoinConfirmed/error", "joinConfirmForm", formError);
  // Other form errors are shown without a report. The failure itself does not reach this function,
  // so the error key stands in as its name.
  if (formError === UnknownSignUpConfirmError) {
    reportFlowFailure("Sign up confirm failed", { name: formError }, email);
  }
}

/**
 * The last step of both flows above; `form` decides where a failed join is shown. Nothing is
 * undone then: the account and the sign-in stay. An unreachable service is shown here like a
 * refusal, whereas joinWaitingBusiness throws it on.
 */
async function acceptInvitation(tools: AuthTools, email: string, form: "signUpForm" | "joinConfirmForm") {
  try {
    await enterBusiness(tools, email, findWaitingInvitation(email));
  } catch (failure) {
    logger.error("Failed to perform subscription action:", failure);
    showFormError(tools, "handleJoinConfirmed/subscriptionError", form, nameJoinFailure(failure));
    reportFlowFailure("Join business subscription action failed", failure, email);
  }
}
