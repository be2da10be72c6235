/*
 * Turns the subscriptions in the notification settings into a list of devices with their gaps
 * filled, and gives each device a readable name. Naming relies on the platform and type that the
 * first step has settled.
 */
import type { TFunction } from "i18next";
import type {
  NotificationSettings,
  PushRegistration,
} from "../../../contracts/records/NotificationSettings.ts";

export interface RegisteredDevice
  extends Pick<PushRegistration, "subscriptionId" | "deviceName" | "deviceModel"> {
  id: string;
  deviceType: string;
  platform: "native" | "web";
  isCurrentDevice: boolean;
  lastActive: number;
}

export function toRegisteredDevices(
  settings: NotificationSettings | null | undefined,
  currentSubscriptionId: string | null | undefined,
): RegisteredDevice[] {
  const subscribed = (settings?.oneSignalSubscriptions ?? []).filter(({ isSubscribed }) => isSubscribed);
  // The place is counted after the filter, so a fallback id can change when another entry leaves.
  // An entry without a subscription id is never the current device, even when the current id is
  // undefined too.
  return subscribed.map(
    ({ subscriptionId, deviceName, deviceModel, deviceType, platform, lastActive }, place) => ({
      id: subscriptionId ?? String(place),
      subscriptionId,
      deviceName,
      deviceModel,
      deviceType: deviceType ?? "other",
      platform: platform ?? (deviceType === "ios" || deviceType === "android" ? "native" : "web"),
      isCurrentDevice: Boolean(subscriptionId) && subscriptionId === currentSubscriptionId,
      lastActive: lastActive ?? 0,
    }),
  );
}

/** By what a browser's model contains. */
const SYSTEMS = Object.entries({ Mac: "Mac", Win: "Windows", Linux: "Linux" });

export function nameDevice(
  { platform, deviceType, deviceName, deviceModel }: RegisteredDevice,
  t: TFunction,
): string {
  if (platform === "native" && deviceName) return deviceName;
  // Only native entries that are not of type "web" stop here; a native entry of type "web" is
  // named like a browser.
  if (platform !== "web" && deviceType !== "web") return deviceModel || t("DeviceUnknown");
  // The first mark found wins, and case matters: "MacIntel" gives Mac, "Win32" gives Windows.
  const [, system] = SYSTEMS.find(([mark]) => deviceModel?.includes(mark)) ?? [];
  if (system) return `${system} (${t("DeviceBrowser")})`;
  return /iPhone|iPad/.test(deviceModel ?? "") ? `${deviceName || deviceModel} (PWA)` : t("DeviceWebBrowser");
}
