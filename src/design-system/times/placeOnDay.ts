import { toCalendarDate, toCalendarDateTime, toZoned, type ZonedDateTime } from "@internationalized/date";
import type { TimeValue } from "react-aria/useTimeField";

/** Gives a time without a date that of another date-time. One that has a date keeps it. */
export function placeOnDay(time: TimeValue, day: ZonedDateTime): ZonedDateTime {
  if ("timeZone" in time) return time;
  return toZoned("day" in time ? time : toCalendarDateTime(toCalendarDate(day), time), day.timeZone);
}
