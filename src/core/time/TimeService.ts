// Turns instants into days and texts of a time zone, and back.
import { ZonedDateTime } from "@internationalized/date";
import { formatDistance } from "date-fns";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { isSameDayInZone, isSameMonthInZone } from "./compareTimes.ts";
import { DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { nowInSeconds } from "./nowInSeconds.ts";
import { TimeFormat, timeFormatToDateFormat } from "./TimeFormat.ts";
import {
  endOfDayZoned,
  endOfMonthZoned,
  endOfWeekTimestamp,
  startOfDayZoned,
  startOfMonthZoned,
  startOfWeekTimestamp,
} from "./timeBoundaries.ts";
import { type DayOrTime, type TimeValue, toDate, toTimestamp, toZonedDateTime } from "./timeValues.ts";
import { writeInstant } from "./writeInstant.ts";

/**
 * Without a format the full date and time is written. RELATIVE ignores the time zone, and
 * customFormat counts for CUSTOM only.
 */
export interface TimeFormatOptions {
  format?: TimeFormat;
  /** The pattern of TimeFormat.CUSTOM, in the letters of date-fns. */
  customFormat?: string;
  locale?: LANGUAGE;
}

type Side = "start" | "end";

/**
 * Answers in seconds. A value that is no instant throws, unlike in the comparisons below.
 */
type Boundary = (value: TimeValue, timeZone: string) => number;
type WeekBoundary = (value: TimeValue, timeZone: string, weekStart?: number) => number;

const startOfDay: Boundary = (value, timeZone) => toTimestamp(startOfDayZoned(value, timeZone));
/**
 * The last whole second of the day, 23:59:59 on an ordinary one. The length of a day is therefore
 * end + 1 - start.
 */
const endOfDay: Boundary = (value, timeZone) => toTimestamp(endOfDayZoned(value, timeZone));
const startOfMonth: Boundary = (value, timeZone) => toTimestamp(startOfMonthZoned(value, timeZone));
const endOfMonth: Boundary = (value, timeZone) => toTimestamp(endOfMonthZoned(value, timeZone));
/**
 * The week functions already give seconds, so they need no conversion. A weekStart of 0 is Sunday.
 */
const startOfWeek: WeekBoundary = startOfWeekTimestamp;
const endOfWeek: WeekBoundary = endOfWeekTimestamp;

/**
 * elseFalse can be used above its definition because function declarations are hoisted; as a const
 * arrow function it would fail here when the module loads.
 */
const isSameDay = elseFalse(isSameDayInZone);
const isSameMonth = elseFalse(isSameMonthInZone);

export const TimeService = {
  toZonedDateTime,
  toTimestamp,
  toDate,

  /** "-" for what is no instant, and for the 0 and the negative numbers that records hold where none is known. */
  format(
    value: TimeValue | null | undefined,
    timeZone: string,
    { format = TimeFormat.FULL_DATE_TIME, customFormat, locale }: TimeFormatOptions = {},
  ): string {
    if (value === null || value === undefined) return "-";
    // Numbers alone are held to be above 0. A Date of the same instant passes: new Date(0) is
    // written as 1970.
    if (typeof value === "number" && !(Number.isFinite(value) && value > 0)) return "-";
    try {
      const date = toDate(value);
      if (Number.isNaN(date.getTime())) return "-";
      // Leaves before any pattern is chosen, since a distance from now is the same in every zone.
      if (format === TimeFormat.RELATIVE) return writeDistance(date, locale);
      const named = DATE_FORMAT_PATTERNS[timeFormatToDateFormat(format)];
      // CUSTOM with a missing or empty pattern falls back to the full date and time, which is what
      // the line above finds for it.
      const pattern = format === TimeFormat.CUSTOM ? customFormat || named : named;
      return writeInstant(date.getTime(), timeZone, pattern, locale);
    } catch (error) {
      // An unknown zone or a faulty pattern costs one text, not the screen that shows it.
      console.warn("Time formatting error:", error);
      return "-";
    }
  },

  isSameDay,
  isSameMonth,
  // The clock is read at each call, so the answer changes at midnight of the zone, but a screen
  // must ask again to notice.
  isToday: (value: DayOrTime, timeZone: string) => isSameDay(value, nowInSeconds(), timeZone),
  isThisMonth: (value: DayOrTime, timeZone: string) => isSameMonth(value, nowInSeconds(), timeZone),
  isPast: (value: TimeValue) => toTimestamp(value) < nowInSeconds(),
  /** -1, 0 or 1. */
  compare: (a: TimeValue, b: TimeValue) => Math.sign(toTimestamp(a) - toTimestamp(b)),

  startOfDay,
  endOfDay,
  dayBoundary: (value: TimeValue, timeZone: string, side: Side) =>
    (side === "start" ? startOfDay : endOfDay)(value, timeZone),
  startOfWeek,
  endOfWeek,
  // Without a weekStart the choice is left to the week functions, which take Sunday.
  weekBoundary: (value: TimeValue, timeZone: string, side: Side, weekStart?: number) =>
    (side === "start" ? startOfWeek : endOfWeek)(value, timeZone, weekStart),
  startOfMonth,
  endOfMonth,
  monthBoundary: (value: TimeValue, timeZone: string, side: Side) =>
    (side === "start" ? startOfMonth : endOfMonth)(value, timeZone),

  now: nowInSeconds,
  nowMs: () => Date.now(),

  // Takes any value and does not throw. Text is refused even when it spells a date, and numbers
  // must be above 0, as in format.
  isValid(value: unknown): boolean {
    if (typeof value === "number") return Number.isFinite(value) && value > 0;
    if (value instanceof Date) return !Number.isNaN(value.getTime());
    return value instanceof ZonedDateTime;
  },
};

/**
 * Measures from the present moment and adds "in" or "ago" in the language's own words. Without a
 * language date-fns uses its default, English.
 */
const writeDistance = (date: Date, language?: LANGUAGE) =>
  formatDistance(date, new Date(), { addSuffix: true, ...(language && { locale: DATE_LOCALES[language] }) });

/** Values that are no instants are the same as nothing. */
function elseFalse(compare: typeof isSameDayInZone): typeof isSameDayInZone {
  // Whatever the comparison throws becomes false, an unknown zone included. So false means "not
  // known to be the same", and does not prove that the two days or months differ.
  return (a, b, timeZone) => {
    try {
      return compare(a, b, timeZone);
    } catch {
      return false;
    }
  };
}
