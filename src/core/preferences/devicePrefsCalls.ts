// The services' copy of the device preferences.
import { type DevicePreferences, readDevicePreferences } from "./DevicePreferences.ts";
import { callGetUserSetting, callPutUserSetting, USER_SETTING_ID } from "./userSettings.ts";

export interface PreferencesOwner {
  businessId: string;
  userId: string;
}

export interface PreferencesCopy extends PreferencesOwner {
  input: DevicePreferences;
}

const { DEVICE_PREFS } = USER_SETTING_ID;

export const getDevicePrefs = async (owner: PreferencesOwner): Promise<DevicePreferences | null> =>
  readDevicePreferences(await callGetUserSetting({ ...owner, settingId: DEVICE_PREFS }));

export const putDevicePrefs = async (copy: PreferencesCopy): Promise<DevicePreferences | null> =>
  readDevicePreferences(await callPutUserSetting({ ...copy, settingId: DEVICE_PREFS }));
