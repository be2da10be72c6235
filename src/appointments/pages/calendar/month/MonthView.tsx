/*
 * Lays out the visible month as whole weeks of seven cells and shares the height among them. The
 * list of dates is the common order of everything here: a cell's index is its `place`, and a drop
 * finds its date by the same index. `DropMark` lies in the same grid element, follows a drag over
 * the cells and reports the day on which it ends.
 */
import type { CalendarDate } from "@internationalized/date";
import clsx from "clsx";
import { useMemo, useRef } from "react";
import { useTessaroScreenBreakpoint } from "../../../../core/device/useTessaroScreenBreakpoint.ts";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { listMonthDates } from "../../../records/calendar/calendarDays.ts";
import { keyOfBooking } from "../../../records/calendar/expandRecurringEvent.ts";
import { useCalendarActions } from "../AppointmentsCalendarContext.ts";
import { colorOfTile, paintTile } from "../tileLooks.ts";
import type { CalendarDays, CalendarViewProps } from "../useCalendarDays.ts";
import { type DragArea, useTileDrag } from "../useTileDrag.ts";
import { useVisibleDate } from "../useVisibleDate.ts";
import { MonthDayCell } from "./MonthDayCell.tsx";
import styles from "./month.module.css";

/** In px: the row of the weekdays' names, the lowest week, and what a phone's navigation covers. */
const HEAD = 32;
const LOWEST_WEEK = 100;
const PHONE_FOOT = 94;
/** The narrowest cell that has room for "12 more events", in px. */
const WORDY_CELL = 100;

export function MonthView({ days, size }: CalendarViewProps) {
  const { weekStartsAt, formatZonedDateTime } = useTimeZone();
  const { isSmallScreen } = useTessaroScreenBreakpoint();
  const first = useVisibleDate("firstDayOfMonth");
  const dates = useMemo(() => listMonthDates(first, weekStartsAt), [first, weekStartsAt]);
  const areaRef = useRef<HTMLDivElement>(null);
  const foot = isSmallScreen ? PHONE_FOOT : 0;
  // A place 800 px high with six weeks gives (800 - 32) / 6 = 128 px a week. On a phone of 600 px
  // it would be (600 - 32 - 94) / 6 = 79, so the lowest height of 100 wins and the grid grows
  // taller than its place. Rounding down keeps the weeks from exceeding the height otherwise.
  const height = Math.max(LOWEST_WEEK, Math.floor((size.height - HEAD - foot) / (dates.length / 7)));
  // Seven days in a row never share a day number, even across the end of a month, so `date.day` is
  // a unique key for the weekdays.
  return (
    <div className={styles.scroller} data-scroller data-view={CALENDAR_VIEW.MONTH}>
      <div aria-hidden className={styles.weekdays} style={{ height: HEAD }}>
        {dates.slice(0, 7).map((date) => (
          <div key={date.day}>{formatZonedDateTime({ date, format: DATE_FORMAT.JUST_DAY })}</div>
        ))}
      </div>
      <div
        ref={areaRef}
        className={clsx(styles.cells, size.width < 7 * WORDY_CELL && styles.narrow)}
        style={{ gridAutoRows: height, marginBottom: `calc(${foot}px + var(--fab-room, 0px))` }}
      >
        {dates.map((date, place) => (
          <MonthDayCell
            key={date.toString()}
            date={date}
            place={place}
            height={height}
            isOutside={date.month !== first.month}
            days={days}
          />
        ))}
        <DropMark areaRef={areaRef} dates={dates} days={days} />
      </div>
    </div>
  );
}

interface DropMarkProps extends Pick<DragArea, "areaRef"> {
  dates: CalendarDate[];
  days: CalendarDays;
}

/** Shows a dragged tile on the day where it would land. */
function DropMark({ areaRef, dates, days }: DropMarkProps) {
  const { onEventDragEnd } = useCalendarActions();
  const rows = dates.length / 7;
  // Called here and not in `MonthView`, because each step of a drag draws the caller again, and
  // that would include the whole grid.
  const drag = useTileDrag({
    areaRef,
    columns: 7,
    rows,
    // The key is looked up on the day where the drag began. A place without a date finds nothing,
    // and the drag ends before it starts.
    findEvent: (key, place) =>
      dates[place] && days.getDay(dates[place]).find((event) => keyOfBooking(event) === key),
    onDrop: ({ event, place }) => onEventDragEnd({ view: CALENDAR_VIEW.MONTH, event, date: dates[place] }),
  });
  if (!drag) return null;
  const { event, place } = drag;
  const tile = days.getTile(event);
  // Percentages in a translation count the mark's own size. Place 17 gives 17 % 7 = 3 and 17 / 7
  // rounded down = 2, so the mark moves by 300% and 200%, to the fourth day of the third week.
  const transform = `translate(${100 * (place % 7)}%, ${100 * Math.floor(place / 7)}%)`;
  return (
    <div className={styles.dropMark} style={{ height: `${100 / rows}%`, transform }}>
      <div className={clsx(paintTile(tile), styles.event, styles.lifted)} style={colorOfTile(tile)}>
        {tile.smallTitleName}
      </div>
    </div>
  );
}
