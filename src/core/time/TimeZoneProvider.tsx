// Holds the time zone, first day of the week and clock that are in force below it.
import { resetLocalTimeZone } from "@internationalized/date";
import { type ReactNode, useEffect, useMemo } from "react";
import { useLocalStorageState } from "../storage/useLocalStorageState.ts";
import { bindTimeZone } from "./bindTimeZone.ts";
import {
  CALENDAR_PREFERENCES_KEY,
  DEFAULT_CALENDAR_PREFERENCES,
  DEFAULT_TIME_FORMAT,
} from "./calendarPreferences.ts";
import { DEFAULT_TIME_ZONE } from "./DEFAULT_TIME_ZONE.ts";
import { useDateLanguage } from "./useDateLanguage.ts";
import { TimeZoneContext, type TimeZoneValue } from "./useTimeZone.ts";

export interface TimeZoneProviderProps {
  children: ReactNode;
  /** Counts before the zone that the person chose, and is not stored. */
  overrideTimeZone?: string;
}

export function TimeZoneProvider({ children, overrideTimeZone }: TimeZoneProviderProps) {
  const language = useDateLanguage();
  const [calendarSettings, setCalendarSettings] = useLocalStorageState(
    CALENDAR_PREFERENCES_KEY,
    DEFAULT_CALENDAR_PREFERENCES,
  );
  // Many readers hang on this value: it is a new one only when something in it has changed.
  const value = useMemo((): TimeZoneValue => {
    // An older record may lack any of these.
    const timeZone = overrideTimeZone || calendarSettings?.timeZone || DEFAULT_TIME_ZONE;
    const weekStartsAt = calendarSettings?.startsAt ?? 0;
    return {
      ...bindTimeZone(timeZone, weekStartsAt, language),
      timeZone,
      weekStartsAt,
      calendarSettings,
      setCalendarSettings,
      setTimeZone: (zone = DEFAULT_TIME_ZONE) =>
        setCalendarSettings((previous) => ({ ...previous, timeZone: zone })),
      evalutedTimeFormat: calendarSettings?.timeFormat ?? DEFAULT_TIME_FORMAT,
    };
  }, [overrideTimeZone, calendarSettings, setCalendarSettings, language]);
  // Whoever travels with an open dashboard comes back to it in another zone, which the library would not notice.
  useEffect(() => {
    document.addEventListener("visibilitychange", resetLocalTimeZone);
    return () => document.removeEventListener("visibilitychange", resetLocalTimeZone);
  }, []);
  return <TimeZoneContext value={value}>{children}</TimeZoneContext>;
}
