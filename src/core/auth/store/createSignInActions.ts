// Signing in with a password or with Google.
import { ROUTES } from "../../addresses/ROUTES.ts";
import { IDENTITY_ERROR, readErrorName } from "../../identity/identityErrors.ts";
import { logger } from "../../logging/logger.ts";
import { isStorageFull } from "../../storage/localItems.ts";
import { endingOldSession, openIdentitySession } from "../calls/openIdentitySession.ts";
import { AUTH_FORM_ERROR } from "../forms/AUTH_FORM_ERROR.ts";
import { openForm } from "../forms/authForms.ts";
import type { AuthTools } from "./AuthTools.ts";
import { askForEmailCode } from "./askForEmailCode.ts";
import { completeSignIn } from "./completeSignIn.ts";
import { joinWaitingBusiness } from "./joinWaitingBusiness.ts";
import { reportFlowFailure } from "./reportFlowFailure.ts";
import { showFieldError, showFormError, submitForm } from "./submitForm.ts";
import { validate } from "./validate.ts";

const { ContactSupport, InvalidLoginCredentials, NoRoomToSignIn, UnknownLoginError } = AUTH_FORM_ERROR;

export function createSignInActions(tools: AuthTools) {
  const { change, navigate } = tools;

  // Leads on from the step that openIdentitySession answered. Only DONE enters the app;
  // readSignInStep sorts every other step, and its module is loaded only then. An outcome that
  // leads to newPassword, for example, opens the page for the new password and leaves the login
  // form filled, which replaceTemporaryPassword reads later.
  async function followStep(step: string, email: string): Promise<void> {
    if (step === "DONE") {
      // True means that the invited business has been entered, and nothing is left to do. False
      // stands for no invitation or a refused one, and the usual end of the sign-in follows. If
      // the service can't be reached, the call throws, completeSignIn is skipped and
      // explainFailure takes over.
      if (!(await joinWaitingBusiness(tools, email))) await completeSignIn(tools);
      return;
    }
    const { readSignInStep } = await import("../forms/signInSteps.ts");
    const outcome = readSignInStep(step);
    switch (outcome.leadsTo) {
      case "emailConfirmation":
        return askToConfirm(email);
      case "newPassword":
        return navigate(ROUTES.AUTH_CONFIRM_PASSWORD_RESET);
      case "passwordReset":
        logger.warn("[Auth] Password reset required");
        return navigate(ROUTES.AUTH_FORGET_PASSWORD);
      case "support":
        // The log gets the step itself, while the person reads only that support can help.
        logger.error(outcome.report, step);
        showFormError(tools, `handleLoginClicked/${outcome.label}`, "loginForm", ContactSupport);
    }
  }

  // Sorts by name whatever openIdentitySession or followStep has thrown. The order matters only
  // for the last branch: it takes what nothing above has claimed, and is the only one here that
  // sends a report.
  function explainFailure(failure: unknown, email: string): void {
    const name = readErrorName(failure);
    if (name === IDENTITY_ERROR.UserNotConfirmed) {
      askToConfirm(email);
    } else if (name === IDENTITY_ERROR.NotAuthorized || name === IDENTITY_ERROR.InvalidParameter) {
      const label = "handleLoginClicked/invalidCredentials";
      // Both names end in the same words at the password, so the form does not tell whether the
      // address or the password was refused.
      showFieldError(tools, label, "loginForm", "password", InvalidLoginCredentials);
    } else if (isStorageFull(failure)) {
      showFormError(tools, "handleLoginClicked/noRoom", "loginForm", NoRoomToSignIn);
    } else {
      showFormError(tools, "handleLoginClicked/unknownErrors", "loginForm", UnknownLoginError);
      reportFlowFailure("Login failed", failure, email);
    }
  }

  function askToConfirm(email: string): void {
    logger.warn("[Auth] User not confirmed, redirecting to email confirmation");
    askForEmailCode(tools, "handleLoginClicked/userNotConfirmed", email);
  }

  const setGoogleLoading = (label: string, isLoading: boolean) =>
    change(label, (state) => {
      openForm(state, "loginForm").googleLoading = isLoading;
    });

  return {
    onLoginClicked: () =>
      submitForm(
        tools,
        "handleLoginClicked/submittedOnce",
        "loginForm",
        "validateLogin",
        async ({ email, password }) => {
          // The try spans followStep too, so a failure while joining a business or completing the
          // sign-in is also explained in the login form.
          try {
            const { nextStep } = await openIdentitySession(email, password);
            await followStep(nextStep.signInStep, email);
          } catch (failure) {
            explainFailure(failure, email);
          }
        },
      ),

    /** The page leaves for the hosted sign-in; its return is an event of the identity client. */
    async onGoogleSignInClicked(): Promise<void> {
      // Stays on after a successful call, because the browser is then leaving the page; only the
      // catch turns it off.
      setGoogleLoading("handleGoogleSignInClicked/loading", true);
      try {
        const { signInWithRedirect } = await import("../../identity/identityClient.ts");
        // The redirect is handed over as a function, so it does not start before endingOldSession
        // calls it.
        await endingOldSession(() => signInWithRedirect({ provider: "Google" }));
      } catch (failure) {
        setGoogleLoading("handleGoogleSignInClicked/error", false);
        showFormError(tools, "handleGoogleSignInClicked/error", "loginForm", UnknownLoginError);
        reportFlowFailure("Google Sign-In Error", failure);
      }
    },

    /** Tells what is missing; a code alone signs nobody in. */
    onOTPLoginClicked(): void {
      validate(tools, "validatePinLogin");
    },
  };
}
