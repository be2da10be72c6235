// How this person wants to see calendars and clocks on this device.
import { DEFAULT_TIME_ZONE } from "./DEFAULT_TIME_ZONE.ts";

export const CALENDAR_PREFERENCES_KEY = "orvella-calendar-preferences";

export interface CalendarPreferences {
  /** The first day of the week, from 0, which is Sunday, to 6. */
  startsAt: number;
  timeZone: string;
  /** The hours of the clock. */
  timeFormat: "12" | "24";
}

export const DEFAULT_TIME_FORMAT = "12";

export const DEFAULT_CALENDAR_PREFERENCES: CalendarPreferences = {
  startsAt: 0,
  timeZone: DEFAULT_TIME_ZONE,
  timeFormat: DEFAULT_TIME_FORMAT,
};
