/*
 * Draws one day of a range calendar as a table cell with a pressable div in it. useCalendarCell
 * says whether the day lies in the range, and the highlightedRange of the shared state tells which
 * days are its ends. The cell carries the classes of the band, the div inside those of a chosen
 * end and of today.
 */
import { type CalendarDate, isSameDay, isToday } from "@internationalized/date";
import clsx from "clsx";
import { useRef } from "react";
import { useCalendarCell } from "react-aria/useCalendar";
import type { RangeCalendarState } from "react-stately/useRangeCalendarState";
import styles from "./calendar.module.css";

export type RangeDayCellProps = { state: RangeCalendarState; date: CalendarDate };

/** A day on the band of the chosen range, or of the one that is being chosen. */
export function RangeDayCell({ state, date }: RangeDayCellProps) {
  const ref = useRef<HTMLDivElement>(null);
  const { cellProps, buttonProps, isSelected, formattedDate } = useCalendarCell({ date }, state, ref);
  // Without a range both are undefined, and no day counts as an end.
  const { start, end } = state.highlightedRange ?? {};
  // A day that the toolkit does not count as selected, such as a disabled one, gets no end mark.
  // In a range of one day that day is start and end at once.
  const isStart = isSelected && start !== undefined && isSameDay(date, start);
  const isEnd = isSelected && end !== undefined && isSameDay(date, end);
  return (
    <td
      {...cellProps}
      className={clsx(isSelected && styles.band, isStart && styles.start, isEnd && styles.end)}
    >
      <div
        {...buttonProps}
        ref={ref}
        className={clsx(
          styles.day,
          (isStart || isEnd) && styles.selected,
          isToday(date, state.timeZone) && styles.today,
        )}
      >
        {formattedDate}
      </div>
    </td>
  );
}
