import { type CalendarDate, parseZonedDateTime, toCalendarDate } from "@internationalized/date";
import clsx from "clsx";
import { useMemo } from "react";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { Spacer } from "../../../../design-system/display/pageBodies/Spacer.tsx";
import { Text } from "../../../../design-system/typography/Text.tsx";
import type { DeviceBooking } from "../../../records/BookingFormValues.ts";
import { listDates, sortByStart } from "../../../records/calendar/calendarDays.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import { useCalendarStore } from "../AppointmentsCalendarContext.ts";
import type { CalendarViewProps } from "../useCalendarDays.ts";
import { AgendaTile } from "./AgendaTile.tsx";
import styles from "./lists.module.css";
import { VirtualRows } from "./VirtualRows.tsx";

/** A booking, or a date that has none. */
interface AgendaRow {
  key: string;
  date: CalendarDate;
  event?: DeviceBooking;
  opensDate: boolean;
}

/** Today and the fourteen days after it. */
export function AgendaView({ days: { getDay, getTile } }: CalendarViewProps) {
  const agenda = useCalendarStore((state) => state.visibleDates.agenda);
  const rows = useMemo(() => {
    const first = toCalendarDate(parseZonedDateTime(agenda.start));
    const last = toCalendarDate(parseZonedDateTime(agenda.end));
    return listDates(first, last.compare(first) + 1).flatMap((date): AgendaRow[] => {
      const events = sortByStart(getDay(date).toReversed());
      if (events.length === 0) return [{ key: date.toString(), date, opensDate: true }];
      return events.map((event, order) => ({
        key: keyOfBooking(event),
        date,
        event,
        opensDate: order === 0,
      }));
    });
  }, [agenda, getDay]);
  return (
    <VirtualRows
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

function AgendaDate({ date }: { date: CalendarDate }) {
  const { formatZonedDateTime } = useTimeZone();
  return (
    <div className={styles.date}>
      <Text $colorTheme="subtle">{formatZonedDateTime({ date, format: DATE_FORMAT.JUST_FULL_DAY })}</Text>
      <Text $preset="h3">{formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_DATE_MONTH })}</Text>
    </div>
  );
}
