import { createContext, useContext } from "react";
import type { bindTimeZone } from "./bindTimeZone.ts";
import type { CalendarPreferences } from "./calendarPreferences.ts";

export interface TimeZoneValue extends ReturnType<typeof bindTimeZone> {
  timeZone: string;
  /** The first day of the week, from 0, which is Sunday, to 6. */
  weekStartsAt: number;
  /** As stored on this device; its zone need not be the one in force. */
  calendarSettings: CalendarPreferences;
  setCalendarSettings: (
    next: CalendarPreferences | ((previous: CalendarPreferences) => CalendarPreferences),
  ) => void;
  /** Without a zone it is the default one. */
  setTimeZone: (timeZone?: string) => void;
  evalutedTimeFormat: CalendarPreferences["timeFormat"];
}

export const TimeZoneContext = createContext<TimeZoneValue | undefined>(undefined);

export function useTimeZone(): TimeZoneValue {
  const value = useContext(TimeZoneContext);
  if (!value) throw new Error("useTimeZone must be used within a TimeZoneProvider");
  return value;
}
