// The operations on times, for one time zone, first day of the week and language.
import type { CalendarDate, CalendarDateTime, ZonedDateTime } from "@internationalized/date";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_FORMAT, DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { TimeFormat } from "./TimeFormat.ts";
import { type TimeFormatOptions, TimeService } from "./TimeService.ts";
import { asZonedDateTime, type DayOrTime, type TimeValue } from "./timeValues.ts";
import { writeInstant } from "./writeInstant.ts";

interface FormatTimeInput {
  /** Unix seconds. Negative ones are before 1970; 0 stands for none. */
  timestamp?: number | null;
  /** Counts before the timestamp. */
  date?: Date | null;
  /**
   * Changes only the zone in which the text is written, not the one in which the other operations
   * count days.
   */
  overWriteTimeZone?: string;
  format?: DATE_FORMAT;
}

interface FormatZonedDateTimeInput {
  /**
   * An instant is worked out from this first, with the bound zone at hand for values that carry
   * none, and is then written in the bound zone.
   */
  date: CalendarDate | CalendarDateTime | ZonedDateTime;
  format?: DATE_FORMAT;
}

/**
 * The returned functions close over these three values and never see a later change, so a new
 * zone, first day or language needs a new call. The provider makes one inside its memo.
 */
export function bindTimeZone(timeZone: string, weekStartsAt: number, language: LANGUAGE) {
  // A Date is already an instant; other values are first placed in the bound zone, even when the
  // text is for another zone.
  const write = (value: DayOrTime, zone: string, format: DATE_FORMAT = DATE_FORMAT.FULL_DATE_TIME) => {
    try {
      const date = value instanceof Date ? value : asZonedDateTime(value, timeZone).toDate();
      return writeInstant(date.getTime(), zone, DATE_FORMAT_PATTERNS[format], language, weekStartsAt);
    } catch (error) {
      // Whatever fails while reading the value or writing it ends here, so a screen shows a dash
      // instead of breaking as it draws.
      console.warn("Date formatting error:", error);
      return "-";
    }
  };
  const isSameDay = (a: DayOrTime, b: DayOrTime) => TimeService.isSameDay(a, b, timeZone);
  const isToday = (value: DayOrTime) => TimeService.isToday(value, timeZone);

  return {
    formatTime({ timestamp, date, overWriteTimeZone, format }: FormatTimeInput): string {
      // Without a timestamp the date decides. Otherwise 0, null and NaN stop here, while -60
      // passes and becomes the Date of -60000 milliseconds.
      const isUnknown = timestamp === undefined ? !date : !timestamp || !Number.isFinite(timestamp);
      if (isUnknown || date === null) return "-";
      return write(date ?? new Date(Number(timestamp) * 1000), overWriteTimeZone || timeZone, format);
    },
    formatZonedDateTime: ({ date, format }: FormatZonedDateTimeInput): string =>
      write(date, timeZone, format),
    // The locale comes after the spread so that an explicit undefined in the options still falls
    // back to the bound language.
    format: (value: TimeValue | null | undefined, options?: TimeFormatOptions) =>
      TimeService.format(value, timeZone, { ...options, locale: options?.locale ?? language }),

    isToday,
    isTodayNew: isToday,
    isSameDay,
    isSameDayNew: isSameDay,
    isSameMonthNew: (a: DayOrTime, b: DayOrTime) => TimeService.isSameMonth(a, b, timeZone),
    isThisMonthNew: (value: DayOrTime) => TimeService.isThisMonth(value, timeZone),

    toZonedDateTime: (value: TimeValue) => TimeService.toZonedDateTime(value, timeZone),
    toDate: TimeService.toDate,
    toTimestamp: TimeService.toTimestamp,
    startOfDay: (value: TimeValue) => TimeService.startOfDay(value, timeZone),
    endOfDay: (value: TimeValue) => TimeService.endOfDay(value, timeZone),
    // A caller may pass another first day for one call; the bound one is only the default.
    startOfWeek: (value: TimeValue, weekStart = weekStartsAt) =>
      TimeService.startOfWeek(value, timeZone, weekStart),
    endOfWeek: (value: TimeValue, weekStart = weekStartsAt) =>
      TimeService.endOfWeek(value, timeZone, weekStart),
    startOfMonth: (value: TimeValue) => TimeService.startOfMonth(value, timeZone),
    endOfMonth: (value: TimeValue) => TimeService.endOfMonth(value, timeZone),

    TimeService,
    TimeFormat,
  };
}
