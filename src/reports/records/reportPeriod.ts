// The days that a report is about, and the seconds between which it asks for records.
import { today } from "@internationalized/date";
import { endOfCalendarDay, startOfCalendarDay, startOfDayZoned } from "../../core/time/timeBoundaries.ts";
import { timestampToZonedDateTime, toTimestamp } from "../../core/time/timeValues.ts";
import {
  customRelativeRange,
  type DateRangeValue,
  findLastDay,
} from "../../design-system/dates/DateRangeValue.ts";

export type ReportDateRange = DateRangeValue;
export type DefaultDateRange = "today" | "this-month" | "past-month";

/** Unix seconds; both belong to the period. */
export interface ReportWindow {
  fromDateTime: number;
  toDateTime: number;
}

export function createDefaultRange(
  defaultRange: DefaultDateRange,
  timeZone: string,
  day = today(timeZone),
): ReportDateRange {
  if (defaultRange === "past-month")
    return { ...customRelativeRange(1, "month", timeZone, day), key: "past-1-month" };
  const end = endOfCalendarDay(day, timeZone);
  const range = { type: "absolute", amount: 0, end } as const;
  return defaultRange === "this-month"
    ? { ...range, unit: "month", key: "this-month", start: startOfCalendarDay(day.set({ day: 1 }), timeZone) }
    : { ...range, unit: "day", start: startOfCalendarDay(day, timeZone) };
}

export const createDayRange = (day: ReportDateRange["start"]): ReportDateRange => ({
  type: "absolute",
  amount: 0,
  unit: "day",
  start: day,
  end: day,
});

/** The days that a window covers. */
export const createDaysRange = (window: ReportWindow, timeZone: string): ReportDateRange => ({
  type: "absolute",
  amount: 0,
  unit: "day",
  start: timestampToZonedDateTime(window.fromDateTime, timeZone),
  end: timestampToZonedDateTime(window.toDateTime, timeZone),
});

/** From the first second of the first day to the last one of the last day. */
export const getReportWindow = (range: ReportDateRange): ReportWindow => ({
  fromDateTime: toTimestamp(startOfDayZoned(range.start, range.start.timeZone)),
  toDateTime: toTimestamp(endOfCalendarDay(findLastDay(range), range.end.timeZone)),
});

const LONGEST_DIRECT_PERIOD = 60 * 86_400;

/** Such a report is a job, and counts by month. */
export const isLongPeriod = ({ fromDateTime, toDateTime }: ReportWindow): boolean =>
  toDateTime - fromDateTime > LONGEST_DIRECT_PERIOD;
