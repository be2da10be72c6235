import { ROUTES } from "../../addresses/ROUTES.ts";
import { newForm } from "../forms/authForms.ts";
import type { AuthTools } from "./AuthTools.ts";

const PAGES = {
  signupConfirmEmailForm: ROUTES.AUTH_CONFIRM_EMAIL,
  joinConfirmForm: ROUTES.AUTH_JOIN_CONFIRM,
};

/** Leads to the page where the code that was sent to this address is typed. */
export function askForEmailCode(
  { change, navigate }: AuthTools,
  label: string,
  email: string,
  formName: keyof typeof PAGES = "signupConfirmEmailForm",
): void {
  change(label, (state) => {
    const form = newForm(formName);
    form.fields.email = email;
    state.signupConfirmEmailForm = null;
    state.joinConfirmForm = null;
    state[formName] = form;
  });
  navigate(PAGES[formName]);
}
