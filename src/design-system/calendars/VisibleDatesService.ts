// The day, week and month that a calendar of appointments shows. They are kept as texts of a zoned date-time at
// 00:00, such as "2024-01-01T00:00:00+08:00[Asia/Kuala_Lumpur]".
import {
  parseZonedDateTime,
  toCalendarDate,
  toTimeZone,
  toZoned,
  type ZonedDateTime,
} from "@internationalized/date";
import { DEFAULT_TIME_ZONE } from "../../core/time/DEFAULT_TIME_ZONE.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { startOfDayZoned, startOfMonthZoned, startOfWeekZoned } from "../../core/time/timeBoundaries.ts";
import { type TimeValue, toZonedDateTime } from "../../core/time/timeValues.ts";

export interface VisibleDates {
  day: string;
  firstDayOfWeek: string;
  firstDayOfMonth: string;
}

interface VisibleDatesInput {
  referenceDate: TimeValue;
  timeZone?: string | undefined;
  /** From 0, which is Sunday, to 6. */
  weekStartsAt?: number | undefined;
}

export const VisibleDatesService = {
  calculateStartOfDay: (reference: TimeValue, timeZone = DEFAULT_TIME_ZONE): string =>
    startOfDayZoned(placeInZone(reference, timeZone), timeZone).toString(),

  calculateFirstDayOfWeek: (reference: TimeValue, timeZone = DEFAULT_TIME_ZONE, weekStartsAt = 0): string =>
    startOfWeekZoned(placeInZone(reference, timeZone), timeZone, weekStartsAt).toString(),

  calculateFirstDayOfMonth: (reference: TimeValue, timeZone = DEFAULT_TIME_ZONE): string =>
    startOfMonthZoned(placeInZone(reference, timeZone), timeZone).toString(),

  calculateVisibleDates: ({ referenceDate, timeZone, weekStartsAt }: VisibleDatesInput): VisibleDates => ({
    day: VisibleDatesService.calculateStartOfDay(referenceDate, timeZone),
    firstDayOfWeek: VisibleDatesService.calculateFirstDayOfWeek(referenceDate, timeZone, weekStartsAt),
    firstDayOfMonth: VisibleDatesService.calculateFirstDayOfMonth(referenceDate, timeZone),
  }),

  calculateTodayVisibleDates: (place: Omit<VisibleDatesInput, "referenceDate">): VisibleDates =>
    VisibleDatesService.calculateVisibleDates({ referenceDate: nowInSeconds(), ...place }),

  /** The week of today, whichever week is shown. */
  recalculateAfterWeekStartChange: (change: { timeZone?: string; newWeekStartsAt: number }): string =>
    VisibleDatesService.calculateFirstDayOfWeek(nowInSeconds(), change.timeZone, change.newWeekStartsAt),

  /** The first day and the six after it, at 00:00. */
  generateWeekDays(firstDay: string | ZonedDateTime, timeZone = DEFAULT_TIME_ZONE): ZonedDateTime[] {
    const first = toCalendarDate(typeof firstDay === "string" ? parseZonedDateTime(firstDay) : firstDay);
    return Array.from({ length: 7 }, (_, days) => toZoned(first.add({ days }), timeZone));
  },
};

/** A date-time of another zone may lie on another day here. */
const placeInZone = (reference: TimeValue, timeZone: string) =>
  toTimeZone(toZonedDateTime(reference, timeZone), timeZone);
