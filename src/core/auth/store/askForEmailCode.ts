/*
 * Takes a person to the page for the e-mail code and makes that step survive a reload. The
 * invitation is settled first, then the step is kept in the tab's storage, then the form is opened
 * in the state, and the navigation comes last, so the page finds its form ready.
 */
import { INVITATION_CODE_LENGTH } from "../../../../contracts/services/AccountActions.ts";
import { ROUTES } from "../../addresses/ROUTES.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import { type AuthForms, newForm } from "../forms/authForms.ts";
import { findWaitingInvitation, keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";

const PAGES = {
  signupConfirmEmailForm: ROUTES.AUTH_CONFIRM_EMAIL,
  joinConfirmForm: ROUTES.AUTH_JOIN_CONFIRM,
};

/** Leads to the page where the code that was sent to this address is typed. */
export function askForEmailCode(
  { get, change, navigate }: AuthTools,
  label: string,
  email: string,
  formName: keyof typeof PAGES = "signupConfirmEmailForm",
): void {
  const invitationCode = findTypedCode(get(), email);
  // Keeping the step overwrites the one record there is, so an invitation that already waits for
  // this e-mail has to be carried over. A newly typed code takes precedence.
  const invitation = invitationCode === undefined ? findWaitingInvitation(email) : { invitationCode };
  keepWaitingStep({ form: formName, email, invitation });
  change(label, (state) => {
    const form = newForm(formName);
    form.fields.email = email;
    // Both are cleared so that only one confirmation form is open; resending a code picks its form
    // by whether joinConfirmForm is there.
    state.signupConfirmEmailForm = null;
    state.joinConfirmForm = null;
    state[formName] = form;
  });
  navigate(PAGES[formName]);
}

function findTypedCode({ signUpForm }: AuthForms, email: string): string | undefined {
  const { email: typedEmail = "", invitationCode = "" } = signUpForm?.fields ?? {};
  const isMeant = normalizeEmail(typedEmail) === normalizeEmail(email);
  // Copied from an e-mail, it often brings a blank along.
  const code = invitationCode.trim();
  // A code of any other length counts as none, and one typed for another e-mail is not taken over.
  return isMeant && code.length === INVITATION_CODE_LENGTH ? code : undefined;
}
