/** What a flow tells in a form, by the key of its text. */
export const AUTH_FORM_ERROR = {
  InvalidEmailCode: "InvalidEmailCode",
  CodeExpiredRequestNew: "CodeExpiredRequestNew",
  /** Its text has a link to the sign-in page in it. */
  UsernameExists: "UsernameExistsException",
  /** The same without the link, for a field. */
  EmailHasAccount: "EmailHasAccount",
  UnknownSignUpConfirmError: "UnknownSignUpConfirmError",
  UnknownSignUpError: "UnknownSignUpError",
  UnknownLoginError: "UnknownLoginError",
  ContactSupport: "ContactOrvellaSupport",
  UnknownResetPasswordError: "UnknownResetPasswordError",
  UnknownResetPasswordConfirmError: "UnknownResetPasswordConfirmError",
  UnknownSignInPasswordResetError: "UnknownSignInPasswordResetError",
  InvalidConfirmationCode: "InvalidConfirmationCode",
  TooManyAttempts: "TooManyAttemptsTryLater",
  NotReached: "ServicesNotReached",
  /** No business expects this e-mail. */
  JoinRefused: "JoinExistingBusinessFailed",
  /** The person would lose it. */
  OwnBusinessInUse: "OwnBusinessInUse",
  /** She may, if she agrees to it on the page of the invitation's link. */
  OwnBusinessSetUp: "OwnBusinessSetUp",
  NoAccountWithEmail: "NoAccountWithEmail",
  InvalidLoginCredentials: "InvalidLoginCredentials",
  InvalidCode: "InvalidCode",
  NoRoomToSignIn: "NoRoomToSignIn",
  TemporaryPasswordNotAccepted: "TemporaryPasswordNotAccepted",
} as const;

/** What a field's own rules tell. */
export type FieldRuleKey =
  | "InvalidEmail"
  | "EmailRequired"
  | "PasswordRequired"
  | "PasswordMustBeAtLeast8Characters"
  | "PasswordCannotHaveLeadingOrTrailingSpaces"
  | "PasswordMustContainSpecialCharacter"
  | "PasswordMustContainUppercase"
  | "PasswordMustContainLowercase"
  | "PasswordMustContainNumber"
  | "ConfirmPasswordRequired"
  | "PasswordsDoNotMatch"
  | "invalidPassword"
  | "emptyPin"
  | "InvalidCode"
  | "ConfirmationCodeRequired"
  | "PhoneNumberRequired"
  | "NotAPhoneNumber"
  | "emptyFirstName"
  | "BrochureBusinessNameTooShort";

export type AuthErrorKey = (typeof AUTH_FORM_ERROR)[keyof typeof AUTH_FORM_ERROR] | FieldRuleKey;
