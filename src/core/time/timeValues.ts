// An instant comes as Unix seconds (every record has it so), as a date, or as a date-time of a time zone.
import {
  CalendarDate,
  CalendarDateTime,
  fromAbsolute,
  fromDate,
  toZoned,
  ZonedDateTime,
} from "@internationalized/date";

export type TimeValue = number | Date | ZonedDateTime;

/** The days and times of a calendar have no zone: they are what a clock in the zone at hand shows. */
export type DayOrTime = TimeValue | CalendarDate | CalendarDateTime;

/** A date-time that has a zone keeps it. */
export function toZonedDateTime(value: TimeValue, timeZone: string): ZonedDateTime {
  if (value instanceof ZonedDateTime) return value;
  if (typeof value === "number") return timestampToZonedDateTime(value, timeZone);
  if (!(value instanceof Date) || Number.isNaN(value.getTime())) throw new Error("Invalid Date object");
  return fromDate(value, timeZone);
}

export function timestampToZonedDateTime(timestamp: number, timeZone: string): ZonedDateTime {
  if (!Number.isFinite(timestamp)) throw new Error(`Invalid timestamp: ${timestamp}`);
  try {
    return fromAbsolute(timestamp * 1000, timeZone);
  } catch (cause) {
    throw new Error(`Failed to convert timestamp ${timestamp} to ZonedDateTime: ${cause}`, { cause });
  }
}

export function asZonedDateTime(value: DayOrTime, timeZone: string): ZonedDateTime {
  return value instanceof CalendarDate || value instanceof CalendarDateTime
    ? toZoned(value, timeZone)
    : toZonedDateTime(value, timeZone);
}

export const toDate = (value: TimeValue): Date =>
  typeof value === "number" ? new Date(value * 1000) : value instanceof Date ? value : value.toDate();

export const toTimestamp = (value: TimeValue): number =>
  typeof value === "number" ? value : Math.floor(toDate(value).getTime() / 1000);

export const zonedDateTimeToTimestamp = (dateTime: ZonedDateTime): number => toTimestamp(dateTime);

/** The instant itself: the zone makes no difference to it. */
export const toWallClockTimestamp = (value: number | Date): number => Math.floor(Number(value) / 1000);
