// Days of the calendar, as the pickers and the wire have them, and the instants they stand for in a time zone.
import {
  type CalendarDate,
  type DateFields,
  parseDate,
  type TimeFields,
  toCalendarDate,
  today,
  type ZonedDateTime,
} from "@internationalized/date";
import { DEFAULT_TIME_ZONE } from "./DEFAULT_TIME_ZONE.ts";
import { endOfCalendarDay, startOfCalendarDay } from "./timeBoundaries.ts";
import { timestampToZonedDateTime, toTimestamp } from "./timeValues.ts";

/** The years that date pickers offer. */
export const MIN_CALENDAR_YEAR = 1900;
export const MAX_CALENDAR_YEAR = 2100;

/** Without a timestamp, or with 0, it is today. */
export function timestampToCalendarDate({
  timestamp,
  timeZone = DEFAULT_TIME_ZONE,
}: {
  timestamp?: number | null;
  timeZone?: string;
}): CalendarDate {
  const isKnown = timestamp !== undefined && timestamp !== null && timestamp !== 0;
  return isKnown ? toCalendarDate(timestampToZonedDateTime(timestamp, timeZone)) : today(timeZone);
}

export const calendarDateToTimestamp = ({
  date,
  timeZone = DEFAULT_TIME_ZONE,
}: {
  date: CalendarDate;
  timeZone?: string;
}): number => toTimestamp(startOfCalendarDay(date, timeZone));

interface DateStrInZone {
  /** "yyyy-MM-dd"; any other text fails. */
  dateStr: string;
  timeZone: string;
}

export const dateStrStartTimestamp = ({ dateStr, timeZone }: DateStrInZone): number =>
  toTimestamp(startOfCalendarDay(parseDate(dateStr), timeZone));

export const dateStrEndTimestamp = ({ dateStr, timeZone }: DateStrInZone): number =>
  toTimestamp(endOfCalendarDay(parseDate(dateStr), timeZone));

export const setDateTimeFields = (dateTime: ZonedDateTime, fields: DateFields & TimeFields): ZonedDateTime =>
  dateTime.set(fields);

/** The clock and the zone stay. */
export function setDateFromDateStr({
  dateStr,
  zonedDateTime,
}: {
  dateStr: string;
  zonedDateTime: ZonedDateTime;
}): ZonedDateTime {
  const { year, month, day } = parseDate(dateStr);
  return zonedDateTime.set({ year, month, day });
}
