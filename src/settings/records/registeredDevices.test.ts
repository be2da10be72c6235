/*
 * Sends each sample registration through `toRegisteredDevices` and then `nameDevice`, so the
 * expected names depend on the defaults filled in for missing fields as well as on the naming.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import type { PushRegistration } from "../../../contracts/records/NotificationSettings.ts";
import { nameDevice, toRegisteredDevices } from "./registeredDevices.ts";

/**
 * Returns the key itself, so the expected names contain translation keys.
 */
const t = ((key: string) => key) as TFunction;

test.each<[PushRegistration, string]>([
  [{ deviceType: "android", deviceName: "Front desk", deviceModel: "V2" }, "Front desk"],
  [{ deviceType: "ios" }, "DeviceUnknown"],
  [{ deviceModel: "MacIntel", deviceName: "Office" }, "Mac (DeviceBrowser)"],
  [{ platform: "native", deviceType: "web", deviceModel: "Win32" }, "Windows (DeviceBrowser)"],
  [{ deviceModel: "iPhone" }, "iPhone (PWA)"],
  [{}, "DeviceWebBrowser"],
])("%o is called %s", (entry, name) => {
  // The "gone" entry lacks `isSubscribed` and is dropped, which moves the sample to place 0 and
  // gives it the id "0".
  const oneSignalSubscriptions = [{ subscriptionId: "gone" }, { ...entry, isSubscribed: true }];
  const devices = toRegisteredDevices({ oneSignalSubscriptions }, undefined);
  expect(devices).toMatchObject([{ id: "0", isCurrentDevice: false }]);
  expect(devices.map((device) => nameDevice(device, t))).toEqual([name]);
});
