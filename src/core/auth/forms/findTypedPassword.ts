import { normalizeEmail } from "../../values/normalizeEmail.ts";
import type { AuthForms } from "./authForms.ts";

/** The password that was typed for this e-mail since the page was loaded. */
export function findTypedPassword(
  { signUpForm, brochureForm, loginForm }: AuthForms,
  email: string,
): string | undefined {
  const wanted = normalizeEmail(email);
  return [signUpForm, brochureForm, loginForm].find(
    (form) => form?.fields.password && normalizeEmail(form.fields.email) === wanted,
  )?.fields.password;
}
