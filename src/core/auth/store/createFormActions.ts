// The fields of the signed-out pages.
import {
  type AuthForm,
  type AuthFormField,
  type AuthFormName,
  newForm,
  openForm,
} from "../forms/authForms.ts";
import type { ValidatorName } from "../forms/fieldRules.ts";
import type { StoreFormState } from "../forms/StoreFormState.ts";
import type { AuthTools } from "./AuthTools.ts";
import { validate } from "./validate.ts";

/**
 * Almost all actions here come from setter, which is called once per action when the store is
 * built and returns the function that runs at each change.
 */
export function createFormActions(tools: AuthTools) {
  /** A change shows its errors at once where the form has a validator. */
  function setter<Name extends AuthFormName>(label: string, formName: Name, validator?: ValidatorName) {
    // The type parameter ties the field to the form, so a field of another form does not compile.
    return (field: AuthFormField<Name>, value: string): void => {
      tools.change(label, (state) => {
        // The form may still be null at the first change, so it is opened here. The wider type
        // allows writing by a field name that is only known at run time.
        const form: StoreFormState = openForm(state, formName);
        form.fields[field] = value;
      });
      // Must come after the change, since the validator gets only the tools and reads the new
      // value from the state. Without a validator the value is stored and nothing is checked at
      // this point.
      if (validator !== undefined) validate(tools, validator);
    };
  }

  // Made once here because the action below fixes the field to "email" and takes only the value.
  const setResetEmail = setter(
    "onResetPasswordFormEmailUpdated",
    "resetPasswordForm",
    "validateResetPassword",
  );

  // The labels repeat the action names, so that the state inspector shows which action made a
  // change.
  return {
    onLoginFormValuesUpdated: setter("onLoginFormValuesUpdated", "loginForm", "validateLogin"),
    onSignInConfirmPasswordResetFormUpdated: setter(
      "onSignInConfirmPasswordResetFormUpdated",
      "signInConfirmPasswordResetForm",
      "validateSignInConfirmPasswordReset",
    ),
    onSignUpFormValuesUpdated: setter("onSignUpFormValuesUpdated", "signUpForm", "validateSignUp"),
    /** The same form on the page of an invitation, which asks for no phone number. */
    onJoinFormValuesUpdated: setter("onJoinFormValuesUpdated", "signUpForm", "validateJoin"),
    onResetPasswordFormEmailUpdated: (email: string) => setResetEmail("email", email),
    onResetPasswordConfirmFormUpdated: setter(
      "onResetPasswordConfirmFormUpdated",
      "resetPasswordConfirmForm",
      "validateResetPasswordConfirm",
    ),
    onResetPasswordFieldsUpdated: setter("onResetPasswordFieldsUpdated", "resetPasswordConfirmForm"),
    onJoinConfirmFormValuesUpdated: setter(
      "onJoinConfirmFormValuesUpdated",
      "joinConfirmForm",
      "validateJoinConfirm",
    ),
    onBrochureFormValuesUpdated: setter("onBrochureFormValuesUpdated", "brochureForm", "validateBrochure"),
    onSignupConfirmEmailFormValuesUpdated: setter(
      "onSignupConfirmEmailFormValuesUpdated",
      "signupConfirmEmailForm",
    ),

    /** Starts the sign-up form anew, as an invitation fills it. */
    onSignUpFormInit(fields: Partial<AuthForm<"signUpForm">["fields"]>): void {
      // Replaces the whole form, so earlier input and errors are gone. Given fields win over the
      // fresh ones: with only an email passed, the rest stay as newForm makes them. A field passed
      // as undefined would still overwrite its fresh value.
      tools.change("onSignUpFormInit", (state) => {
        const form = newForm("signUpForm");
        state.signUpForm = { ...form, fields: { ...form.fields, ...fields } };
      });
    },
  };
}
