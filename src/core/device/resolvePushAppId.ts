import { SETTINGS } from "../configuration/settings.ts";
import { logger } from "../logging/logger.ts";

/** The push service's application for this page; empty where the deployment has none. */
export function resolvePushAppId(): string {
  const isDevelopment = ["localhost", "127.0.0.1"].includes(location.hostname);
  const appId = isDevelopment ? SETTINGS.pushDevelopmentAppId : SETTINGS.pushProductionAppId;
  if (appId) logger.debug("[OneSignal] App ID resolved", { appId });
  return appId;
}
