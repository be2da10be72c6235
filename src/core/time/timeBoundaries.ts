// Where a day, week or month begins and ends in a time zone. Days are counted on the calendar and only then
// placed in the zone, so a change of its clocks moves no boundary.
import {
  type CalendarDate,
  endOfMonth,
  getDayOfWeek,
  startOfMonth,
  Time,
  toCalendarDate,
  toCalendarDateTime,
  toZoned,
  type ZonedDateTime,
} from "@internationalized/date";
import { type TimeValue, toTimestamp, toZonedDateTime } from "./timeValues.ts";

export const startOfDayZoned = (value: TimeValue, timeZone: string) => startOn(value, timeZone, sameDay);
export const endOfDayZoned = (value: TimeValue, timeZone: string) => endOn(value, timeZone, sameDay);

export const startOfMonthZoned = (value: TimeValue, timeZone: string) =>
  startOn(value, timeZone, startOfMonth);
export const endOfMonthZoned = (value: TimeValue, timeZone: string) => endOn(value, timeZone, endOfMonth);

/** Weeks start on a day from 0, which is Sunday, to 6. */
export const startOfWeekZoned = (value: TimeValue, timeZone: string, weekStart = 0) =>
  startOn(value, timeZone, (day) => firstDayOfWeek(day, weekStart));
const endOfWeekZoned = (value: TimeValue, timeZone: string, weekStart = 0) =>
  endOn(value, timeZone, (day) => firstDayOfWeek(day, weekStart).add({ days: 6 }));

export const startOfWeekTimestamp = (value: TimeValue, timeZone: string, weekStart?: number) =>
  toTimestamp(startOfWeekZoned(value, timeZone, weekStart));
export const endOfWeekTimestamp = (value: TimeValue, timeZone: string, weekStart?: number) =>
  toTimestamp(endOfWeekZoned(value, timeZone, weekStart));

interface TimestampInZone {
  timestamp: number;
  timeZone: string;
}

export const startOfDayTimestamp = ({ timestamp, timeZone }: TimestampInZone) =>
  toTimestamp(startOfDayZoned(timestamp, timeZone));
export const endOfDayTimestamp = ({ timestamp, timeZone }: TimestampInZone) =>
  toTimestamp(endOfDayZoned(timestamp, timeZone));

type FindDay = (day: CalendarDate) => CalendarDate;

const sameDay: FindDay = (day) => day;

const firstDayOfWeek = (day: CalendarDate, weekStart: number) =>
  day.subtract({ days: (getDayOfWeek(day, "en-US") - weekStart + 7) % 7 });

function startOn(value: TimeValue, timeZone: string, findDay: FindDay): ZonedDateTime {
  const dateTime = toZonedDateTime(value, timeZone);
  return startOfCalendarDay(findDay(toCalendarDate(dateTime)), dateTime.timeZone);
}

function endOn(value: TimeValue, timeZone: string, findDay: FindDay): ZonedDateTime {
  const dateTime = toZonedDateTime(value, timeZone);
  return endOfCalendarDay(findDay(toCalendarDate(dateTime)), dateTime.timeZone);
}

export const startOfCalendarDay = (day: CalendarDate, timeZone: string) => toZoned(day, timeZone);

/** Where clocks go back at midnight, the last hour comes twice, and the day lasts until the second is over. */
export const endOfCalendarDay = (day: CalendarDate, timeZone: string) =>
  toZoned(toCalendarDateTime(day, new Time(23, 59, 59, 999)), timeZone, "later");
