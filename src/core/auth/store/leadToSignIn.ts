import { ROUTES } from "../../addresses/ROUTES.ts";
import { openForm } from "../forms/authForms.ts";
import { findWaitingInvitation, keepWaitingStep } from "../forms/waitingStep.ts";
import type { AuthTools } from "./AuthTools.ts";

/** Goes on at the sign-in page, where only the password is missing. */
export function leadToSignIn({ change, navigate }: AuthTools, label: string, email: string): void {
  keepWaitingStep({ form: "loginForm", email, invitationCode: findWaitingInvitation(email) });
  change(label, (state) => {
    openForm(state, "loginForm").fields.email = email;
  });
  navigate(ROUTES.AUTH_SIGN_IN);
}
