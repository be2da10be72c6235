// Proving a new account's e-mail with the code that was sent there.
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { followSignUp } from "../calls/followSignUp.ts";
import { openForm } from "../forms/authForms.ts";
import type { AuthTools } from "./AuthTools.ts";
import { resendCode } from "./resendCode.ts";
import { showToast } from "./showToast.ts";
import { submitForm } from "./submitForm.ts";

/** As with the sign-up itself, few visits need them. */
const loadFlows = () => import("./confirmationFlows.ts");

export const createConfirmationActions = (tools: AuthTools) => ({
  async onSignupConfirmEmailSubmitted(): Promise<void> {
    // Looked up before the form is submitted, because after a reload the address may be known only
    // to the unfinished sign-up.
    const email = await findEmail(tools);
    if (email === undefined) return showToast(tools, "sessionNotFound/toast", "session-not-found");
    // Puts the address into the form, so that submitForm has an open form to work on and findEmail
    // finds it there the next time.
    tools.change("signupConfirmEmail/email", (state) => {
      openForm(state, "signupConfirmEmailForm").fields.email = email;
    });
    await submitForm(
      tools,
      "signupConfirmEmail/submittedOnce",
      "signupConfirmEmailForm",
      "validateSignupConfirmEmail",
      async ({ pin }) => (await loadFlows()).confirmEmail(tools, email, pin.trim()),
    );
  },

  // Both confirmation pages share this action. The open form decides which one it concerns:
  // joinConfirmForm if it is there, otherwise signupConfirmEmailForm.
  onResendSignupCode: () =>
    resendCode(
      tools,
      "resendSignupCode",
      tools.get().joinConfirmForm ? "joinConfirmForm" : "signupConfirmEmailForm",
      "pin",
      async () => {
        const email = await findEmail(tools);
        // Thrown and not shown as a toast, because this runs as the work handed to resendCode.
        if (email === undefined) throw new Error("No username found for resending code");
        const { resendSignUpCode } = await import("../../identity/identityClient.ts");
        await resendSignUpCode({ username: normalizeEmail(email) });
      },
    ),
});

/** The forms are empty after a reload, which phones make while the person reads the code's message. */
async function findEmail({ get }: AuthTools): Promise<string | undefined> {
  // The order is the precedence: a confirmation form that is open counts before the sign-up form.
  const { signupConfirmEmailForm, joinConfirmForm, signUpForm } = get();
  const emails = [signupConfirmEmailForm, joinConfirmForm, signUpForm].map((form) => form?.fields.email);
  // Missing and blank addresses are passed over: with "" in the first form and none in the second,
  // the sign-up form's address is taken. Only if all three fail is the sign-up session asked. The
  // address comes back as typed, not trimmed.
  return (
    emails.find((email) => email?.trim()) ?? (await followSignUp((session) => session.readUnconfirmedEmail()))
  );
}
