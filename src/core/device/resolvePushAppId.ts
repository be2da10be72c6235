import { IS_DEV_BUILD } from "../configuration/buildFlags.ts";
import { SETTINGS } from "../configuration/settings.ts";
import { logger } from "../logging/logger.ts";
import { isNativeRuntime } from "./phoneShell.ts";

/** The push service's application for this page; empty where the deployment has none. */
export function resolvePushAppId(): string {
  // Inside the phone shell the page always comes from localhost.
  const isDevelopment = isNativeRuntime()
    ? IS_DEV_BUILD
    : ["localhost", "127.0.0.1"].includes(location.hostname);
  const appId = isDevelopment ? SETTINGS.pushDevelopmentAppId : SETTINGS.pushProductionAppId;
  if (appId) logger.debug("[OneSignal] App ID resolved", { appId });
  return appId;
}
