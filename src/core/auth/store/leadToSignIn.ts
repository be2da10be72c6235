import { ROUTES } from "../../addresses/ROUTES.ts";
import { openForm } from "../forms/authForms.ts";
import { findWaitingInvitation, keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";

/** Goes on at the sign-in page, where only the password is missing. */
export function leadToSignIn(tools: AuthTools, label: string, email: string): void {
  keepWaitingStep({ form: "loginForm", email, invitation: findWaitingInvitation(email) });
  fillSignIn(tools, label, email);
  tools.navigate(ROUTES.AUTH_SIGN_IN);
}

/** For whoever turns out to have an account, and will go there. */
export function fillSignIn({ change }: AuthTools, label: string, email: string): void {
  change(label, (state) => {
    openForm(state, "loginForm").fields.email = email;
  });
}
