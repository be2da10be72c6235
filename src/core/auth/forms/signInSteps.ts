// What each answer of the identity provider to a password means for the person, where it does not let her in at once.

type SignInOutcome =
  | { leadsTo: "emailConfirmation" | "newPassword" | "passwordReset" }
  | { leadsTo: "support"; label: string; report: string };

/**
 * Builds the outcomes that lead to support: the label and the report travel together, so a step
 * cannot have one without the other.
 */
const askSupport = (label: string, report: string): SignInOutcome => ({ leadsTo: "support", label, report });

/**
 * One object serves the SMS, e-mail and authenticator code steps alike, so a change here changes
 * all three.
 */
const CODE = askSupport("mfaNotSupported", "[Auth] MFA verification required but not implemented:");
const CODE_SETUP = askSupport("mfaSetupNotSupported", "[Auth] MFA setup required but not implemented:");
const UNKNOWN = askSupport("unknownStep", "[Auth] Unhandled sign-in step:");

/**
 * Being a Map, it finds only the steps entered here; a plain object would also answer to inherited
 * names such as "constructor".
 */
const SIGN_IN_STEPS = new Map<string, SignInOutcome>([
  ["CONFIRM_SIGN_UP", { leadsTo: "emailConfirmation" }],
  ["CONFIRM_SIGN_IN_WITH_NEW_PASSWORD_REQUIRED", { leadsTo: "newPassword" }],
  ["RESET_PASSWORD", { leadsTo: "passwordReset" }],
  ["CONFIRM_SIGN_IN_WITH_SMS_CODE", CODE],
  ["CONFIRM_SIGN_IN_WITH_EMAIL_CODE", CODE],
  ["CONFIRM_SIGN_IN_WITH_TOTP_CODE", CODE],
  ["CONTINUE_SIGN_IN_WITH_MFA_SELECTION", CODE_SETUP],
  ["CONTINUE_SIGN_IN_WITH_MFA_SETUP_SELECTION", CODE_SETUP],
  ["CONTINUE_SIGN_IN_WITH_TOTP_SETUP", CODE_SETUP],
  ["CONTINUE_SIGN_IN_WITH_EMAIL_SETUP", CODE_SETUP],
  [
    "CONTINUE_SIGN_IN_WITH_FIRST_FACTOR_SELECTION",
    askSupport("firstFactorNotSupported", "[Auth] First factor selection required but not implemented"),
  ],
  [
    "CONFIRM_SIGN_IN_WITH_PASSWORD",
    askSupport(
      "additionalPasswordNotSupported",
      "[Auth] Additional password verification required but not implemented",
    ),
  ],
]);

/**
 * Callers get an outcome for any string: "RESET_PASSWORD" gives passwordReset, while a step that
 * is not in the table falls back to UNKNOWN and so leads to support.
 */
export const readSignInStep = (step: string): SignInOutcome => SIGN_IN_STEPS.get(step) ?? UNKNOWN;
