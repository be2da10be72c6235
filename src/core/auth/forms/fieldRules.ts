// What each form asks of its fields.
import { isEmailAddress } from "../../../../rules/isEmailAddress.ts";
import { isBlank } from "../../values/isBlank.ts";
import { normalizeEmail } from "../../values/normalizeEmail.ts";
import type { FieldRuleKey } from "./AUTH_FORM_ERROR.ts";
import type { AuthFormField, AuthFormName, AuthForms } from "./authForms.ts";
import type { StoreFormState } from "./StoreFormState.ts";

type Fields = Record<string, string>;

interface FieldRule {
  error: FieldRuleKey;
  /**
   * Gets all the form's fields beside its own text, which the repeated password needs for its
   * comparison.
   */
  passes(text: string, fields: Fields): boolean;
}

/**
 * Counts the text as typed, spaces included: " " passes isFilled but not isNotBlank.
 */
const hasLength = (least: number, error: FieldRuleKey): FieldRule => ({
  error,
  passes: (text) => text.length >= least,
});
const isFilled = (error: FieldRuleKey) => hasLength(1, error);
const isNotBlank = (error: FieldRuleKey): FieldRule => ({ error, passes: (text) => !isBlank(text) });
const matches = (pattern: RegExp, error: FieldRuleKey): FieldRule => ({
  error,
  // The patterns must go without the g and y flags. With either, test would remember its position,
  // and the same text could pass once and fail the next time.
  passes: (text) => pattern.test(text),
});

/**
 * The text is normalised before it is judged, as openIdentitySession and signUp do before they
 * send it. An empty field has no rule of its own here and tells InvalidEmail.
 */
const EMAIL: FieldRule[] = [
  { error: "InvalidEmail", passes: (text) => isEmailAddress(normalizeEmail(text)) },
];
/** However the digits are set apart. */
const PHONE_NUMBER = [
  isFilled("PhoneNumberRequired"),
  matches(/^\s*\+?([\s().-]*\d){7,15}\s*$/, "NotAPhoneNumber"),
];
/** Whether it is the right one only the identity provider knows. */
const PASSWORD = [
  isFilled("PasswordRequired"),
  hasLength(8, "PasswordMustBeAtLeast8Characters"),
  matches(/^[^ ].*[^ ]$/s, "PasswordCannotHaveLeadingOrTrailingSpaces"),
];
/**
 * The order decides what a person reads first. "orchid" fails at the length, before its missing
 * capital is looked at; "orchid-2026" gets past length, outer spaces and special character, and
 * stops at the uppercase rule.
 */
const NEW_PASSWORD = [
  ...PASSWORD,
  matches(/[\^$*.[\]{}()?\-!@#%&/\\,><':;_~+=|"`\s]/, "PasswordMustContainSpecialCharacter"),
  matches(/[A-Z]/, "PasswordMustContainUppercase"),
  matches(/[a-z]/, "PasswordMustContainLowercase"),
  matches(/[0-9]/, "PasswordMustContainNumber"),
];
/**
 * While the password itself is empty no mismatch is told: with password "" and "x" repeated, only
 * the password field shows an error.
 */
const CONFIRM_PASSWORD: FieldRule[] = [
  isFilled("ConfirmPasswordRequired"),
  { error: "PasswordsDoNotMatch", passes: (text, { password }) => !password || text === password },
];

interface FormRules<Name extends AuthFormName> {
  form: Name;
  /** A form with errors is not on its way any more. */
  clearsLoading: boolean;
  /**
   * A field without an entry is not checked: joinConfirmForm has an e-mail, but only its pin has a
   * rule.
   */
  fields: Partial<Record<AuthFormField<Name>, FieldRule[]>>;
}

/**
 * Name is inferred from the form's name, so the fields of each entry are checked against that
 * form's own.
 */
const rulesOf = <Name extends AuthFormName>(
  form: Name,
  clearsLoading: boolean,
  fields: FormRules<Name>["fields"],
) => ({ form, clearsLoading, fields });

/**
 * Shared by validateSignUp and validateJoin, which judge the same signUpForm; only the former adds
 * the phone number.
 */
const JOIN_FIELDS = {
  email: EMAIL,
  password: NEW_PASSWORD,
  confirmPassword: CONFIRM_PASSWORD,
  firstName: [isNotBlank("emptyFirstName")],
};

/**
 * One form can have several validators. For loginForm, validateLogin wants a password of at least
 * eight characters, while validatePinLogin takes any that is not empty and wants a pin as well.
 */
const VALIDATORS = {
  validateLogin: rulesOf("loginForm", true, { email: EMAIL, password: PASSWORD }),
  validatePinLogin: rulesOf("loginForm", false, {
    email: EMAIL,
    pin: [isFilled("emptyPin")],
    password: [isFilled("invalidPassword")],
  }),
  validateSignUp: rulesOf("signUpForm", true, {
    ...JOIN_FIELDS,
    phoneNumber: PHONE_NUMBER,
  }),
  validateJoin: rulesOf("signUpForm", true, JOIN_FIELDS),
  validateJoinConfirm: rulesOf("joinConfirmForm", false, { pin: [isFilled("emptyPin")] }),
  validateSignupConfirmEmail: rulesOf("signupConfirmEmailForm", true, {
    email: [isNotBlank("EmailRequired")],
    pin: [isNotBlank("ConfirmationCodeRequired")],
  }),
  validateResetPassword: rulesOf("resetPasswordForm", false, { email: EMAIL }),
  validateResetPasswordConfirm: rulesOf("resetPasswordConfirmForm", true, {
    email: [isFilled("EmailRequired")],
    code: [matches(/^.{6}$/s, "InvalidCode")],
    password: NEW_PASSWORD,
    confirmPassword: CONFIRM_PASSWORD,
  }),
  validateSignInConfirmPasswordReset: rulesOf("signInConfirmPasswordResetForm", true, {
    password: NEW_PASSWORD,
    confirmPassword: CONFIRM_PASSWORD,
  }),
  validateBrochure: rulesOf("brochureForm", true, {
    email: EMAIL,
    phoneNumber: PHONE_NUMBER,
    businessName: [
      {
        error: "BrochureBusinessNameTooShort",
        // Spaces around the name do not count, so " A " has length 1 and fails. isBlank is asked
        // too, because trim leaves zero-width spaces, which would otherwise count as letters.
        passes: (text) => !isBlank(text) && text.trim().length >= 2,
      },
    ],
    password: NEW_PASSWORD,
  }),
};

export type ValidatorName = keyof typeof VALIDATORS;

/** Writes the errors of a form that was sent at least once; answers whether it may go out. */
export function validateForm(forms: AuthForms, validator: ValidatorName): boolean {
  const { form: name, clearsLoading, fields } = VALIDATORS[validator];
  const form: StoreFormState | null = forms[name];
  // True here means only that nothing was checked: the form is not open or was not sent yet. Set
  // submittedOnce before calling this on a send, or the form goes out unchecked.
  if (!form?.submittedOnce) return true;
  // Replaced as a whole, so a field that has been put right loses its error.
  form.fieldErrors = findFieldErrors(form.fields, fields);
  form.invalid = Object.keys(form.fieldErrors).length > 0;
  // Loading is only ever switched off here; a form without errors keeps what the caller has set.
  if (form.invalid && clearsLoading) form.loading = false;
  return !form.invalid;
}

/** Each field tells the first of its rules that fails. */
function findFieldErrors(fields: Fields, rules: Record<string, FieldRule[]>) {
  const errors = Object.entries(rules).flatMap(([name, fieldRules]) => {
    // A field that the form does not have is judged as empty text.
    const broken = fieldRules.find(({ passes }) => !passes(fields[name] ?? "", fields));
    // The empty list adds nothing to the result, so a field that passes has no entry, and
    // validateForm can tell by the number of keys whether the form is valid.
    return broken === undefined ? [] : [[name, broken.error] as const];
  });
  return Object.fromEntries(errors);
}
