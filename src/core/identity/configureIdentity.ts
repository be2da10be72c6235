import { Amplify } from "aws-amplify";
import { ConsoleLogger, parseAmplifyConfig } from "aws-amplify/utils";
import { AUTH_CONFIG } from "../configuration/authConfig.ts";
import { SETTINGS } from "../configuration/settings.ts";

/** Tells the identity client which user pool it works with and where that pool answers. */
export function configureIdentity(): void {
  const config = parseAmplifyConfig(AUTH_CONFIG);
  if (config.Auth !== undefined) config.Auth.Cognito.userPoolEndpoint = SETTINGS.identityEndpoint;
  // Otherwise it warns on every page that the pool's address is a setting.
  ConsoleLogger.LOG_LEVEL = "ERROR";
  Amplify.configure(config);
}
