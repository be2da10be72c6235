/*
 * Lists bookings day by day as one flat run of rows, which VirtualRows draws as they come into
 * view. A day without bookings still gives a row, so no date is skipped. The first row of a day
 * carries the date heading; once that row has left the view, the same heading is pinned at the top
 * instead.
 */
import type { CalendarDate } from "@internationalized/date";
import clsx from "clsx";
import { useMemo } from "react";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Spacer } from "../../../../design-system/display/pageBodies/Spacer.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import type { DeviceBooking } from "../../../records/BookingFormValues.ts";
import { listDates, sortByStart } from "../../../records/calendar/calendarDays.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import { AGENDA_DAYS } from "../../../records/calendar/visibleDates.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { useVisibleDate } from "../useVisibleDate.ts";
import { AgendaTile } from "./AgendaTile.tsx";
import styles from "./lists.module.css";
import { VirtualRows } from "./VirtualRows.tsx";

/** A booking, or a date that has none. */
interface AgendaRow {
  /**
   * Identifies the row for the virtual list: the booking's key, or the written date for an empty
   * day.
   */
  key: string;
  date: CalendarDate;
  event?: DeviceBooking;
  /**
   * True for the first row of a date, and for the single row of an empty one.
   */
  opensDate: boolean;
}

/** The visible day and the fourteen days after it. */
export function AgendaView({ days: { getDay, getTile } }: CalendarViewProps) {
  const first = useVisibleDate("day");
  // Three dates with 2, 0 and 1 bookings give four rows, whose opensDate is true, false, true,
  // true. Tiles are not made here but when a row is drawn, so a long list does not pay for rows
  // out of view.
  const rows = useMemo(() => {
    return listDates(first, AGENDA_DAYS).flatMap((date): AgendaRow[] => {
      // toReversed makes a copy, so the array from getDay keeps its order for others who read it.
      const events = sortByStart(getDay(date).toReversed());
      if (events.length === 0) return [{ key: date.toString(), date, opensDate: true }];
      return events.map((event, order) => ({
        key: keyOfBooking(event),
        date,
        event,
        opensDate: order === 0,
      }));
    });
  }, [first, getDay]);
  // A new first date changes the key and mounts the list afresh, which puts it back at the top and
  // drops the measured heights. The pinned heading is skipped when the first row in view shows the
  // date itself, as it would otherwise stand there twice.
  return (
    <VirtualRows
      key={first.toString()}
      rows={rows}
      rowHeight={150}
      className={styles.view}
      footer={<Spacer />}
      drawPinned={({ date, opensDate }) => !opensDate && <AgendaDate date={date} />}
    >
      {({ date, event, opensDate }) => (
        <div className={clsx(styles.agendaRow, opensDate && styles.opensDate)}>
          {opensDate && <AgendaDate date={date} />}
          {event && <AgendaTile tile={getTile(event)} />}
        </div>
      )}
    </VirtualRows>
  );
}

/**
 * Serves both as the heading within a row and as the pinned one, so the two look alike.
 */
function AgendaDate({ date }: { date: CalendarDate }) {
  const { formatZonedDateTime } = useTimeZone();
  return (
    <div className={styles.date}>
      <Text $colorTheme="subtle">{formatZonedDateTime({ date, format: DATE_FORMAT.JUST_FULL_DAY })}</Text>
      <Text $preset="h3">{formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_DATE_MONTH })}</Text>
    </div>
  );
}
