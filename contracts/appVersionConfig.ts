/** Served on the dashboard's own origin, for phones whose store tells no version. */
export const APP_VERSION_CONFIG_ADDRESS = "/api/app-version-config";

export interface AppVersionConfig {
  android?: { currentVersion?: string };
}
