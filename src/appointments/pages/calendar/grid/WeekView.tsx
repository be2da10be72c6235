/*
 * Builds the seven columns of the visible week and hands them to TimeGrid, which does the drawing
 * and the dragging. Each column carries its date, a written name and that day's bookings, and a
 * press on its header selects the date. The columns have no memberId, so TimeGrid tells them apart
 * by date and scrolls sideways anew when the first date changes.
 */
import { toZoned } from "@internationalized/date";
import clsx from "clsx";
import { useMemo } from "react";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { listDates } from "../../../records/calendar/calendarDays.ts";
import { NARROW_COLUMN_WIDTH } from "../../../records/calendar/calendarSettings.ts";
import { dayNumberOf, dayNumberOfDate } from "../../../records/calendar/gridGeometry.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { useVisibleDate } from "../useVisibleDate.ts";
import styles from "./grid.module.css";
import { TimeGrid } from "./TimeGrid.tsx";

export function WeekView(props: CalendarViewProps) {
  const { getDay, now } = props.days;
  const { timeZone, formatZonedDateTime } = useTimeZone();
  const { onDateSelected } = useCalendarActions();
  const isNarrow = useCalendarStore((state) => state.calendarSettings.columnWidth < NARROW_COLUMN_WIDTH);
  const firstDay = useVisibleDate("firstDayOfWeek");
  // The list is rebuilt when the week, the bookings behind getDay or the formatting change. A tick
  // of now alone keeps it, since now is used just for marking today's header.
  const columns = useMemo(
    () =>
      listDates(firstDay, 7).map((date) => ({
        date,
        name: formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY }),
        events: getDay(date),
      })),
    [firstDay, getDay, formatZonedDateTime],
  );
  // The props are spread first, so the view and columns set here win. A column's date has no time
  // or zone of its own; toZoned makes it midnight in the calendar's time zone before it is
  // selected. Today is found by day number in that same zone, so the mark follows the calendar's
  // zone and not the device's.
  return (
    <TimeGrid
      {...props}
      view={CALENDAR_VIEW.WEEK}
      columns={columns}
      drawHeader={({ date, name }) => (
        <button
          type="button"
          title={name}
          aria-current={dayNumberOfDate(date) === dayNumberOf(now, timeZone) ? "date" : undefined}
          className={clsx(styles.headerButton, isNarrow && styles.stacked)}
          onClick={() => onDateSelected(toZoned(date, timeZone), true)}
        >
          <span>{formatZonedDateTime({ date, format: DATE_FORMAT.JUST_DAY })}</span>{" "}
          <span className={styles.dayNumber}>{date.day}</span>
        </button>
      )}
    />
  );
}
