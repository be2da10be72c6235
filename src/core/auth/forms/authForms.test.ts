/*
 * Checks through validateForm which error each field shows. The helper opens one form in a fresh
 * set and writes the fields into it directly, and each test sets the flags it needs. Errors appear
 * only with submittedOnce set.
 */
import { expect, test } from "vitest";
import { type AuthFormName, type AuthForms, NO_FORMS, openForm } from "./authForms.ts";
import { type ValidatorName, validateForm } from "./fieldRules.ts";
import type { StoreFormState } from "./StoreFormState.ts";

/**
 * Meets every rule for a new password: eleven characters, both cases, digits, and the hyphen as
 * special character.
 */
const GOOD = "Orchid-2026";

function fill(name: AuthFormName, fields: Record<string, string>) {
  // openForm writes into the object it is given; the copy keeps the shared NO_FORMS empty for the
  // other cases.
  const forms: AuthForms = { ...NO_FORMS };
  const form: StoreFormState = openForm(forms, name);
  // The form is the very object that forms holds, so validateForm sees these values.
  Object.assign(form.fields, fields);
  return { forms, form };
}

test("a form shows no errors before it was sent once", () => {
  // Both the empty e-mail and the five-letter password would break a rule if the form had been
  // sent.
  const { forms, form } = fill("loginForm", { password: "short" });
  expect(validateForm(forms, "validateLogin")).toBe(true);
  expect(form).toMatchObject({ fieldErrors: {}, invalid: false });
});

// The order of the rules is tested too: "" breaks nearly all of them, yet only PasswordRequired
// shows. "Ab1-" has each kind of character and fails by length alone. In the last two rows the
// inner space and the backtick count as special characters.
test.each([
  ["", "PasswordRequired"],
  ["Ab1-", "PasswordMustBeAtLeast8Characters"],
  [`${GOOD} `, "PasswordCannotHaveLeadingOrTrailingSpaces"],
  ["Orchid2026", "PasswordMustContainSpecialCharacter"],
  ["orchid-2026", "PasswordMustContainUppercase"],
  ["ORCHID-2026", "PasswordMustContainLowercase"],
  ["Orchid-Orchid", "PasswordMustContainNumber"],
  ["Orchid 2026", undefined],
  ["Orchid`2026", undefined],
])("of the new password %j the first broken rule shows: %s", (password, error) => {
  const { forms, form } = fill("signInConfirmPasswordResetForm", { password, confirmPassword: password });
  // Loading starts as true, so the last check can tell whether an error has switched it off.
  Object.assign(form, { submittedOnce: true, loading: true });
  expect(validateForm(forms, "validateSignInConfirmPasswordReset")).toBe(error === undefined);
  expect(form.fieldErrors.password).toBe(error);
  expect(form.loading).toBe(error === undefined);
});

// Each row gives validator, form, typed fields and the exact errors expected. Fields left out stay
// "", which is why the first validateSignUp row reports four of them. "welcomeback" passes at
// sign-in, where the rules for new passwords do not apply, and the code "1234567" fails for having
// seven characters instead of six.
test.each<[ValidatorName, AuthFormName, Record<string, string>, Record<string, string>]>([
  ["validateLogin", "loginForm", { email: "a@b.test", password: "welcomeback" }, {}],
  [
    "validateSignupConfirmEmail",
    "signupConfirmEmailForm",
    { email: "  ", pin: " " },
    { email: "EmailRequired", pin: "ConfirmationCodeRequired" },
  ],
  [
    "validateSignUp",
    "signUpForm",
    { password: GOOD },
    {
      email: "InvalidEmail",
      phoneNumber: "PhoneNumberRequired",
      confirmPassword: "ConfirmPasswordRequired",
      firstName: "emptyFirstName",
    },
  ],
  [
    "validateJoin",
    "signUpForm",
    { email: "a@b.test", password: GOOD, confirmPassword: "other", firstName: "Mei" },
    { confirmPassword: "PasswordsDoNotMatch" },
  ],
  [
    "validateResetPasswordConfirm",
    "resetPasswordConfirmForm",
    { email: "a@b.test", code: "1234567", password: GOOD, confirmPassword: GOOD },
    { code: "InvalidCode" },
  ],
  [
    "validateBrochure",
    "brochureForm",
    { email: "a@b.test", phoneNumber: "+60 12-345 6789", businessName: "A", password: GOOD },
    { businessName: "BrochureBusinessNameTooShort" },
  ],
  [
    "validateBrochure",
    "brochureForm",
    { email: "a.b.test", phoneNumber: "abc", businessName: "   ", password: GOOD },
    {
      email: "InvalidEmail",
      phoneNumber: "NotAPhoneNumber",
      businessName: "BrochureBusinessNameTooShort",
    },
  ],
  [
    "validateJoin",
    "signUpForm",
    { email: "a@b.test", password: GOOD, confirmPassword: GOOD, firstName: " \u200b" },
    { firstName: "emptyFirstName" },
  ],
])("%s", (validator, name, fields, errors) => {
  const { forms, form } = fill(name, fields);
  form.submittedOnce = true;
  validateForm(forms, validator);
  // toEqual also fails on an error too many, so a row proves that its other fields pass.
  expect(form.fieldErrors).toEqual(errors);
  expect(form.invalid).toBe(Object.keys(errors).length > 0);
});
