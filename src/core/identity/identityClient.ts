// The identity client, configured. It is large, so it is only loaded where it is used:
// const { signIn } = await import("…/identityClient.ts");
import { Amplify } from "aws-amplify";
import { ConsoleLogger, Hub, parseAmplifyConfig } from "aws-amplify/utils";
import { AUTH_CONFIG } from "../configuration/authConfig.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { announceIdentityEvent } from "./identityEvents.ts";

const config = parseAmplifyConfig(AUTH_CONFIG);
if (config.Auth !== undefined) config.Auth.Cognito.userPoolEndpoint = SETTINGS.identityEndpoint;
// Otherwise it warns on every page that the pool's address is a setting.
ConsoleLogger.LOG_LEVEL = "ERROR";
// Configuring completes a return from the hosted sign-in, which must not go unheard.
Hub.listen("auth", ({ payload }) => announceIdentityEvent(payload));
Amplify.configure(config);

export * from "aws-amplify/auth";
