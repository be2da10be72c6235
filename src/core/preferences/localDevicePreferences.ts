// This device's copy of the preferences. Other tabs change it, too, so it is never held anywhere else.
import { useSyncExternalStore } from "react";
import { readLocalItem, saveLocalItem } from "../storage/localItems.ts";
import { readInterfaceLanguage } from "../texts/readInterfaceLanguage.ts";
import { nowInSeconds } from "../time/nowInSeconds.ts";
import {
  DEFAULT_DEVICE_PREFERENCES,
  type DevicePreferences,
  type PreferenceName,
  readDevicePreferences,
} from "./DevicePreferences.ts";

const KEY = "orvella-device-prefs";

const listeners = new Set<() => void>();

export const useLocalDevicePreferences = (): DevicePreferences | null =>
  useSyncExternalStore(subscribe, readLocalDevicePreferences);

/** Null while nothing was ever chosen on this device. */
export function readLocalDevicePreferences(): DevicePreferences | null {
  const text = readLocalItem(KEY);
  if (text !== latest.text) latest = { text, preferences: parse(text) };
  return latest.preferences;
}

export const getDevicePreferences = (): DevicePreferences =>
  readLocalDevicePreferences() ?? DEFAULT_DEVICE_PREFERENCES;

export function changeDevicePreferences(changes: Partial<Pick<DevicePreferences, PreferenceName>>): void {
  // The first change makes the whole record a choice, so it starts from the language that the person sees.
  const previous = readLocalDevicePreferences() ?? {
    ...DEFAULT_DEVICE_PREFERENCES,
    locale: readInterfaceLanguage(),
  };
  // Also on a device whose clock is behind, a change is newer than what it changes.
  const updatedAt = Math.max(nowInSeconds(), previous.updatedAt + 1);
  const unsaved = new Set([...(previous.unsaved ?? []), ...(Object.keys(changes) as PreferenceName[])]);
  saveLocalDevicePreferences({ ...previous, ...changes, updatedAt, unsaved: [...unsaved] });
}

export function saveLocalDevicePreferences(preferences: DevicePreferences): void {
  saveLocalItem(KEY, JSON.stringify(preferences));
  for (const listener of listeners) listener();
}

/** Readers get the same record as long as its text is the same. */
let latest: { text: string | null; preferences: DevicePreferences | null } = {
  text: null,
  preferences: null,
};

function parse(text: string | null): DevicePreferences | null {
  try {
    return readDevicePreferences(JSON.parse(text ?? "null"));
  } catch {
    return null;
  }
}

function subscribe(listener: () => void) {
  listeners.add(listener);
  window.addEventListener("storage", listener);
  return () => {
    listeners.delete(listener);
    window.removeEventListener("storage", listener);
  };
}
