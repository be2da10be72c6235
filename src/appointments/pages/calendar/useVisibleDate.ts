/*
 * Turns one of the calendar store's visible dates, held as zoned date-time text, into a plain
 * calendar date.
 */
import { type CalendarDate, parseZonedDateTime, toCalendarDate } from "@internationalized/date";
import { useMemo } from "react";
import { useCalendarStore } from "./AppointmentsCalendarContext.ts";

export function useVisibleDate(name: "day" | "firstDayOfWeek" | "firstDayOfMonth"): CalendarDate {
  const text = useCalendarStore(({ visibleDates }) => visibleDates[name]);
  // Keyed on the text, so the same date object comes back until the text changes.
  return useMemo(() => toCalendarDate(parseZonedDateTime(text)), [text]);
}
