/*
 * Lays out a month as a table of weeks and leaves the cell of a day to the children function.
 * useCalendarGrid gives the element props, the day names and the number of weeks, while
 * getWeekDates works out the dates. Both get the start of the week from the same locale, which
 * keeps each name above its own days.
 */
import type { CalendarDate } from "@internationalized/date";
import clsx from "clsx";
import type { ReactNode } from "react";
import { useCalendarGrid } from "react-aria/useCalendar";
import type { CalendarState } from "react-stately/useCalendarState";
import type { RangeCalendarState } from "react-stately/useRangeCalendarState";
import styles from "./calendar.module.css";
import { getWeekDates } from "./getWeekDates.ts";
import { findWeekStart } from "./withWeekStartLocale.ts";

export type MonthTableProps = {
  state: CalendarState | RangeCalendarState;
  /**
   * Has to be the first day of a month, because the end of the month and its rows are counted from
   * it.
   */
  monthStart: CalendarDate;
  /** Also says on which day weeks start. */
  locale: string;
  /** Empty rows follow when the month has fewer weeks. */
  rows?: number;
  className?: string | undefined;
  /** Draws the cell of a day. */
  children: (date: CalendarDate) => ReactNode;
};

/** The weeks of a month under the names of the days. */
export function MonthTable({ state, monthStart, locale, className, children, ...props }: MonthTableProps) {
  // The month's own ends are passed, 2024-02-01 to 2024-02-29 for example, so that each of two
  // months side by side is named after itself and not after the whole visible range.
  const { gridProps, headerProps, weekDays, weeksInMonth } = useCalendarGrid(
    {
      startDate: monthStart,
      endDate: monthStart.add({ months: 1 }).subtract({ days: 1 }),
      firstDayOfWeek: findWeekStart(locale),
    },
    state,
  );
  // September 2024 starts on a Sunday: it takes five rows with weeks from Sunday, but six with
  // weeks from Monday.
  const rows = Array.from({ length: props.rows ?? weeksInMonth }, (_, row) =>
    getWeekDates(row, monthStart, locale),
  );
  // Rows from weeksInMonth on hold only later dates. These serve as keys, and their cells stay
  // empty.
  return (
    <table {...gridProps} className={clsx(styles.month, className)}>
      <thead {...headerProps}>
        <tr>
          {rows[0]?.map((date, column) => (
            <th key={date.day}>{weekDays[column]}</th>
          ))}
        </tr>
      </thead>
      <tbody>
        {rows.map((week, row) => (
          <tr key={String(week[0])}>
            {week.map((date) => (row < weeksInMonth ? children(date) : <td key={date.day} />))}
          </tr>
        ))}
      </tbody>
    </table>
  );
}
