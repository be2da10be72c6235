// The services' copy of the device preferences.
import { type DevicePreferences, readDevicePreferences } from "./DevicePreferences.ts";
import { callGetUserSetting, callPutUserSetting, USER_SETTING_ID } from "./userSettings.ts";

export interface PreferencesOwner {
  businessId: string;
  userId: string;
}

const { DEVICE_PREFS } = USER_SETTING_ID;

/**
 * Before the first save the call answers undefined, which `readDevicePreferences` gets as it is.
 */
export const getDevicePrefs = async (owner: PreferencesOwner): Promise<DevicePreferences | null> =>
  readDevicePreferences(await callGetUserSetting({ ...owner, settingId: DEVICE_PREFS }));

/**
 * The put replaces the whole document, so `input` has to be the full record, not the changed
 * fields alone.
 */
export async function putDevicePrefs(owner: PreferencesOwner, input: DevicePreferences): Promise<void> {
  await callPutUserSetting({ ...owner, input, settingId: DEVICE_PREFS });
}
