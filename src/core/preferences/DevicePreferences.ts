// What people set up for themselves: the language, and how they look at the calendar. The device and the services
// have a copy each, and the one that was changed last counts.
import { LANGUAGE } from "../texts/LANGUAGE.ts";
import { findLanguage, readInterfaceLanguage } from "../texts/readInterfaceLanguage.ts";

export interface DevicePreferences {
  locale: LANGUAGE;
  /** Owned by the calendar, which checks what it finds there. */
  calendarStorage: CalendarStorage | null;
  /** Unix seconds of the last change; 0 while nothing was ever chosen. */
  updatedAt: number;
  /** What was chosen on this device and is not at the services yet. */
  unsaved?: PreferenceName[];
}

export type PreferenceName = "locale" | "calendarStorage";

export interface CalendarStorage {
  branchSpecificCalendarSettings?: Record<string, unknown>;
  branchSpecificSelectedDayViewMemberIds?: Record<string, unknown>;
  selectedView?: string;
}

export const DEFAULT_DEVICE_PREFERENCES: DevicePreferences = {
  locale: LANGUAGE.EN,
  calendarStorage: null,
  updatedAt: 0,
};

/** Null for a record in which nothing was ever chosen. */
export function readDevicePreferences(record: unknown): DevicePreferences | null {
  const { locale, calendarStorage, updatedAt, unsaved } = Object(record) as Partial<DevicePreferences>;
  if (!updatedAt || typeof updatedAt !== "number") return null;
  return {
    locale: findLanguage(locale) ?? readInterfaceLanguage(),
    calendarStorage: typeof calendarStorage === "object" ? calendarStorage : null,
    updatedAt,
    ...(Array.isArray(unsaved) && { unsaved }),
  };
}

/** What was chosen on the device, over what others have chosen meanwhile. */
export function layUnsavedOver(
  stored: DevicePreferences | null,
  { unsaved = [], ...local }: DevicePreferences,
): DevicePreferences {
  if (stored === null) return local;
  const chosen = unsaved.filter((name) => local[name] !== null).map((name) => [name, local[name]]);
  // The clocks of devices differ, and the others take newer copies only.
  const updatedAt = Math.max(local.updatedAt, stored.updatedAt + 1);
  const calendarStorage = stored.calendarStorage ?? local.calendarStorage;
  return { ...stored, calendarStorage, ...Object.fromEntries(chosen), updatedAt };
}

/**
 * The device's copy counts at equal times, and what it could not save yet at any. A copy without calendar settings takes
 * none away.
 */
export function mergeDevicePreferences(
  server: DevicePreferences | null,
  local: DevicePreferences | null,
): DevicePreferences {
  if (server && local?.unsaved?.length) return { ...layUnsavedOver(server, local), unsaved: local.unsaved };
  const isServerNewer = (server?.updatedAt ?? 0) > (local?.updatedAt ?? 0);
  const [newer, older] = isServerNewer ? [server, local] : [local, server];
  return {
    ...DEFAULT_DEVICE_PREFERENCES,
    ...newer,
    calendarStorage: newer?.calendarStorage ?? older?.calendarStorage ?? null,
  };
}
