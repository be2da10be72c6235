/*
 * Draws one day of a single-date calendar as a table cell with a pressable div in it.
 * useCalendarCell ties the day to the shared state and returns the props of both elements, so
 * presses and keys are handled there and only the classes are chosen here.
 */
import { type CalendarDate, isToday } from "@internationalized/date";
import clsx from "clsx";
import { useRef } from "react";
import { useCalendarCell } from "react-aria/useCalendar";
import type { CalendarState } from "react-stately/useCalendarState";
import styles from "./calendar.module.css";

export type DayCellProps = { state: CalendarState; date: CalendarDate };

export function DayCell({ state, date }: DayCellProps) {
  const ref = useRef<HTMLDivElement>(null);
  // The ref must be on the inner div, which the hook focuses when its day becomes the focused one.
  const { cellProps, buttonProps, isSelected, formattedDate, ...day } = useCalendarCell({ date }, state, ref);
  return (
    <td {...cellProps}>
      <div
        {...buttonProps}
        ref={ref}
        className={clsx(
          styles.day,
          isSelected && styles.selected,
          isToday(date, state.timeZone) && styles.today,
          day.isOutsideVisibleRange && styles.outside,
        )}
      >
        {formattedDate}
      </div>
    </td>
  );
}
