// The identity client's configuration, in the form that the client reads.
import { IS_NATIVE } from "./buildFlags.ts";
import { SETTINGS } from "./settings.ts";

/** Where the hosted sign-in sends people back to. */
export const getAuthRedirectUrl = () => (IS_NATIVE ? `${location.origin}/` : SETTINGS.publicAddress);

/**
 * Worked out once, as the module loads, so signing in and signing out return to the same address.
 * In the phone shell that is the page's own origin with a slash, elsewhere the public address that
 * readSettings has already made whole.
 */
const redirectUrl = getAuthRedirectUrl();

/**
 * The response type "code" brings back an authorization code, which the client then exchanges for
 * tokens. By the password settings "Abcdefg1" suffices: eight characters with a lowercase letter,
 * an uppercase one and a digit.
 */
export const AUTH_CONFIG = {
  aws_project_region: SETTINGS.identityRegion,
  aws_cognito_region: SETTINGS.identityRegion,
  aws_user_pools_id: SETTINGS.identityUserPoolId,
  aws_user_pools_web_client_id: SETTINGS.identityClientId,
  oauth: {
    domain: SETTINGS.identitySignInDomain,
    scope: ["email", "openid", "phone", "profile", "aws.cognito.signin.user.admin"],
    redirectSignIn: redirectUrl,
    redirectSignOut: redirectUrl,
    responseType: "code",
  },
  aws_cognito_username_attributes: ["EMAIL"],
  aws_cognito_social_providers: ["GOOGLE"],
  aws_cognito_signup_attributes: ["EMAIL"],
  aws_cognito_mfa_configuration: "OFF",
  aws_cognito_mfa_types: [],
  aws_cognito_password_protection_settings: {
    passwordPolicyMinLength: 8,
    passwordPolicyCharacters: ["REQUIRES_LOWERCASE", "REQUIRES_UPPERCASE", "REQUIRES_NUMBERS"],
  },
  aws_cognito_verification_mechanisms: ["EMAIL"],
};
