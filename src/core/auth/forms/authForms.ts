// The forms of the signed-out pages, as they are before anybody types.
import type { ResetPasswordOutput } from "aws-amplify/auth";
import { createForm } from "./StoreFormState.ts";

/**
 * Makers, not ready forms: each call gives a new object, so a form opened anew shares no fields or
 * errors with an earlier one.
 */
const NEW_FORMS = {
  loginForm: () => ({ ...createForm("pin", "email", "password"), googleLoading: false }),
  signUpForm: () =>
    createForm(
      "email",
      "phoneNumber",
      "password",
      "confirmPassword",
      "firstName",
      "lastName",
      "invitationCode",
    ),
  joinConfirmForm: () => createForm("pin", "email"),
  signupConfirmEmailForm: () => createForm("pin", "email"),
  resetPasswordForm: () => ({ ...createForm("email"), output: null as ResetPasswordOutput | null }),
  resetPasswordConfirmForm: () => createForm("email", "code", "password", "confirmPassword"),
  signInConfirmPasswordResetForm: () => createForm("password", "confirmPassword"),
  brochureForm: () => createForm("email", "phoneNumber", "businessName", "password"),
};

/**
 * The form types follow from the makers. A form added there must also get its null in NO_FORMS, or
 * the types no longer fit.
 */
export type AuthFormName = keyof typeof NEW_FORMS;
type FormsByName = { [Name in AuthFormName]: ReturnType<(typeof NEW_FORMS)[Name]> };
export type AuthForm<Name extends AuthFormName> = FormsByName[Name];
export type AuthFormField<Name extends AuthFormName> = keyof AuthForm<Name>["fields"] & string;

/** Null until something touches the form. */
export type AuthForms = { [Name in AuthFormName]: FormsByName[Name] | null };

/**
 * Spread this into a new object before opening forms in it; openForm would otherwise write into
 * the shared constant.
 */
export const NO_FORMS: AuthForms = {
  loginForm: null,
  signUpForm: null,
  joinConfirmForm: null,
  signupConfirmEmailForm: null,
  resetPasswordForm: null,
  resetPasswordConfirmForm: null,
  signInConfirmPasswordResetForm: null,
  brochureForm: null,
};

export function newForm<Name extends AuthFormName>(name: Name): AuthForm<Name> {
  // The annotation ties each name to its own form's type, so that the call below yields
  // AuthForm<Name> and not a union of all forms.
  const makers: { [Key in AuthFormName]: () => FormsByName[Key] } = NEW_FORMS;
  return makers[name]();
}

/**
 * Changes forms in place and returns the object stored there, so it needs an object that may be
 * written to, such as an immer draft. A form already open comes back with its fields and errors as
 * they are.
 */
export function openForm<Name extends AuthFormName>(forms: AuthForms, name: Name): AuthForm<Name> {
  const form: AuthForm<Name> = forms[name] ?? newForm(name);
  forms[name] = form;
  return form;
}
