import { logger } from "../../core/logging/logger.ts";
import type { CalendarStorage } from "../../core/preferences/DevicePreferences.ts";
import {
  changeDevicePreferences,
  readLocalDevicePreferences,
} from "../../core/preferences/localDevicePreferences.ts";
import { LOCALE_PREFERENCES_KEY, readInterfaceLanguage } from "../../core/texts/readInterfaceLanguage.ts";

const DEVICE_PREFS_MIGRATION_DONE_KEY = "device-prefs-migration-v1-done";

/** Where the calendar kept its settings before they were preferences of the device. */
const CALENDAR_KEY = "tessaro-appointments-persistent-store";

/** Makes device preferences of what an earlier edition has left, once. */
export function migrateToDevicePreferences(): void {
  try {
    if (localStorage.getItem(DEVICE_PREFS_MIGRATION_DONE_KEY)) return;
    const calendarStorage = readCalendar();
    const hasLanguage = Boolean(localStorage.getItem(LOCALE_PREFERENCES_KEY));
    // A new device has nothing to tell. Preferences made up here would win over those that the member has set.
    if (readLocalDevicePreferences() === null && (hasLanguage || calendarStorage !== null)) {
      changeDevicePreferences({ locale: readInterfaceLanguage(), calendarStorage });
      logger.info("[DevicePrefs] Migration completed");
    }
    localStorage.setItem(DEVICE_PREFS_MIGRATION_DONE_KEY, "true");
  } catch (failure) {
    logger.warn("[DevicePrefs] Migration failed", failure);
  }
}

function readCalendar(): CalendarStorage | null {
  const { state } = Object(parse(localStorage.getItem(CALENDAR_KEY) ?? "null")) as {
    state?: CalendarStorage;
  };
  return state
    ? {
        branchSpecificCalendarSettings: state.branchSpecificCalendarSettings ?? {},
        branchSpecificSelectedDayViewMemberIds: state.branchSpecificSelectedDayViewMemberIds ?? {},
        selectedView: state.selectedView ?? "WEEK",
      }
    : null;
}

function parse(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return null;
  }
}
