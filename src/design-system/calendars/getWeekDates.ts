import { type CalendarDate, startOfWeek } from "@internationalized/date";
import { findWeekStart } from "./withWeekStartLocale.ts";

/** The seven days of a row of a month, counted from 0. Its ends may belong to the months beside it. */
export function getWeekDates(row: number, monthStart: CalendarDate, locale: string): CalendarDate[] {
  const first = startOfWeek(monthStart, locale, findWeekStart(locale)).add({ weeks: row });
  return Array.from({ length: 7 }, (_, day) => first.add({ days: day }));
}
