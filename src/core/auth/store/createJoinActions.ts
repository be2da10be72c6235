// Following the link of an invitation into a business.
import { IDENTITY_ERROR, isIdentityErrorNamed } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { enterBusiness, nameJoinFailure } from "../calls/joinBusiness.ts";
import { openIdentitySession } from "../calls/openIdentitySession.ts";
import { signUp } from "../calls/signUp.ts";
import { AUTH_FORM_ERROR, type AuthErrorKey } from "../forms/AUTH_FORM_ERROR.ts";
import { findTypedPassword } from "../forms/findTypedPassword.ts";
import { keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { fillSignIn, leadToSignIn } from "./leadToSignIn.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showToast } from "./showToast.ts";
import { showFormError, submitForm } from "./submitForm.ts";

const { UnknownSignUpConfirmError, UnknownSignUpError, UsernameExists } = AUTH_FORM_ERROR;

/** From the link; the account service checks that the business knows of it. */
interface Invitation {
  businessId: string;
  userId: string;
}

export function createJoinActions(tools: AuthTools) {
  const { get } = tools;

  async function acceptInvitation(email: string, form: "signUpForm" | "joinConfirmForm"): Promise<void> {
    try {
      await enterBusiness(tools, email);
    } catch (failure) {
      logger.error("Failed to perform subscription action:", failure);
      showFormError(tools, "handleJoinConfirmed/subscriptionError", form, nameJoinFailure(failure));
      reportFlowFailure("Join business subscription action failed", failure, email);
    }
  }

  async function confirm(email: string, code: string): Promise<void> {
    const { confirmSignUpAndSignIn } = await import("../calls/confirmSignUpAndSignIn.ts");
    const password = findTypedPassword(get(), email);
    const { success, formError } = await confirmSignUpAndSignIn(email, code, password);
    if (success) return acceptInvitation(email, "joinConfirmForm");
    if (formError === undefined) return leadToSignIn(tools, "handleJoinConfirmed/signIn", email);
    showFormError(tools, "handleJoinConfirmed/error", "joinConfirmForm", formError);
    if (formError === UnknownSignUpConfirmError) {
      reportFlowFailure("Sign up confirm failed", { name: formError }, email);
    }
  }

  return {
    /** Whoever has an account goes on to the sign-in, and joins then. */
    onInvitationOpened(email: string): void {
      fillSignIn(tools, "onInvitationOpened", email);
      keepWaitingStep({ form: "loginForm", email, invitationCode: "" });
    },

    /** For whoever is signed in. Answers why it did not work. */
    async onInvitationAccepted(invitationCode?: string): Promise<AuthErrorKey | undefined> {
      try {
        await enterBusiness(tools, get().user?.email ?? "", invitationCode);
        return undefined;
      } catch (failure) {
        logger.warn("The invitation was not accepted", failure);
        return nameJoinFailure(failure);
      }
    },

    onJoinClicked: ({ businessId, userId }: Invitation) =>
      submitForm(
        tools,
        "handleSignUpClicked/submittedOnce",
        "signUpForm",
        "validateJoin",
        async ({ email, password, firstName, lastName }) => {
          const names = { given_name: firstName.trim(), family_name: lastName.trim() };
          const invitation = { "custom:businessId": businessId, "custom:userId": userId };
          try {
            const step = await signUp(email, password, { ...names, ...invitation });
            if (step === "CONFIRM_SIGN_UP") {
              return askForEmailCode(tools, "handleSignUpClicked/confirm", email, "joinConfirmForm");
            }
            await openIdentitySession(email, password);
            await acceptInvitation(email, "signUpForm");
          } catch (failure) {
            if (isIdentityErrorNamed(failure, IDENTITY_ERROR.UsernameExists)) {
              const label = "handleSignUpClicked/invalidCredentials";
              fillSignIn(tools, label, email);
              return showFormError(tools, label, "signUpForm", UsernameExists);
            }
            showFormError(tools, "handleSignUpClicked/unknownErrors", "signUpForm", UnknownSignUpError);
            reportFlowFailure("Sign up failed", failure, email);
          }
        },
      ),

    onJoinConfirmed: () =>
      submitForm(
        tools,
        "handleJoinConfirmed/submittedOnce",
        "joinConfirmForm",
        "validateJoinConfirm",
        async ({ pin, email: knownEmail }) => {
          const email = knownEmail || get().signUpForm?.fields.email || get().user?.email;
          if (!email) return showToast(tools, "sessionNotFound/toast", "session-not-found");
          await confirm(email, pin.trim());
        },
      ),
  };
}
