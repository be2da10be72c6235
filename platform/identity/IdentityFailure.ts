/** A refusal in the words of the identity protocol; the client raises it under the same name. */
export class IdentityFailure extends Error {
  constructor(name: IdentityFailureName, message: string) {
    super(message);
    this.name = name;
  }
}

type IdentityFailureName =
  | "AliasExistsException"
  | "CodeMismatchException"
  | "ExpiredCodeException"
  | "InvalidParameterException"
  | "InvalidPasswordException"
  | "LimitExceededException"
  | "NotAuthorizedException"
  | "PasswordResetRequiredException"
  | "UserNotConfirmedException"
  | "UserNotFoundException"
  | "UsernameExistsException";
