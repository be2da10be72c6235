/*
 * Draws one column of the time grid: a button as the ground for presses on empty spots, the event
 * tiles, and a line at the current time if the column is today's. Tiles and line get their
 * position from the same scale, which keeps them in step. A press on a tile focuses its event
 * together with the column's memberId. A press on the ground reports its place within the column,
 * which CreateEventPlaceholder turns into a time.
 */
import { type MouseEvent, memo, useCallback, useMemo } from "react";
import { useTranslation } from "react-i18next";
import type { EventTileProps } from "../../../records/calendar/eventTiles.ts";
import {
  dayNumberOf,
  dayNumberOfDate,
  type GridScale,
  getTileHeight,
  getTileTop,
} from "../../../records/calendar/gridGeometry.ts";
import { layoutDayEvents } from "../../../records/calendar/layoutDayEvents.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { useFadingColors } from "../tileLooks.ts";
import type { CalendarDays } from "../useCalendarDays.ts";
import type { GridColumn } from "./GridColumn.ts";
import styles from "./grid.module.css";
import { WeekEventTile } from "./WeekEventTile.tsx";

export interface CalendarColumnProps {
  column: GridColumn;
  place: number;
  /** In px. */
  width: number;
  scale: GridScale;
  days: CalendarDays;
}

export const CalendarColumn = memo(function CalendarColumn(props: CalendarColumnProps) {
  const { column, place, width, scale, days } = props;
  const { date, member, memberId, events } = column;
  const { t } = useTranslation();
  const { onCalendarGridClicked, onEventFocused } = useCalendarActions();
  const showBadges = useCalendarStore((state) => state.calendarSettings.showBadges);
  const selectedId = useCalendarStore((state) => state.selectedEvent?.bookingId);
  const colorOf = useFadingColors(days.now);
  // The day of now is taken in the time zone of the scale, since the same moment can fall on
  // another day elsewhere.
  const isToday = dayNumberOf(days.now, scale.timeZone) === dayNumberOfDate(date);
  // A comparison with NaN is false, so on other days no tile counts as crossed and isCrossed needs
  // no further test.
  const nowTop = isToday ? getTileTop({ ...scale, startTime: days.now }) : Number.NaN;
  // The layout depends on the events alone, so a new time, width or selection does not repeat it.
  const laidOut = useMemo(() => layoutDayEvents(events), [events]);
  // One handler serves all tiles, because the event comes from the props of the tile that was
  // pressed.
  const focus = useCallback(
    ({ event }: EventTileProps, element: HTMLElement) => onEventFocused(event, memberId, element),
    [onEventFocused, memberId],
  );

  function proposeEvent({ currentTarget, clientX, clientY, detail }: MouseEvent<HTMLElement>) {
    // The box and the pointer are both measured from the window, so their difference is the place
    // in the column however far it is scrolled. With a top of -300 and a pointer at 200, coorY is
    // 500. From the keyboard, in a window 800 high, y is 400 and coorY 700, unless the column ends
    // higher up.
    const box = currentTarget.getBoundingClientRect();
    // The keyboard has no pointer, and means the middle of what is in view.
    const y = detail === 0 ? Math.min(window.innerHeight / 2, box.bottom) : clientY;
    // A clientX left of the column would give a negative offset, so it is held at 0.
    onCalendarGridClicked({ date, member, coorX: Math.max(0, clientX - box.left), coorY: y - box.top });
  }

  return (
    <div className={styles.column} data-place={place}>
      <button
        type="button"
        className={styles.ground}
        aria-label={t("AddToColumn", { column: column.name })}
        onClick={proposeEvent}
      />
      {laidOut.map(({ event, columnIndex, totalColumns }) => {
        const tile = days.getTile(event);
        const { startTime = 0, endTime } = event;
        const top = getTileTop({ ...scale, startTime });
        const height = getTileHeight({ ...scale, startTime, endTime });
        return (
          <WeekEventTile
            key={tile.key}
            tile={tile}
            top={top}
            height={height}
            columnIndex={columnIndex}
            totalColumns={totalColumns}
            room={findRoom(width / totalColumns)}
            colors={colorOf(tile)}
            isSelected={event.bookingId === selectedId}
            isCrossed={top <= nowTop && nowTop <= top + height}
            showBadges={showBadges}
            onPress={focus}
          />
        );
      })}
      {isToday && <div className={styles.now} style={{ top: nowTop }} />}
    </div>
  );
});

/**
 * Tells a tile how much it has room to show, by its share of the column. In a column of 120 px,
 * three events side by side get 40 px each and show "name", two get 60 px and show "start".
 * Exactly 44 is already "start", and exactly 136 is "all".
 */
function findRoom(width: number) {
  if (width < 44) return "name";
  return width < 136 ? "start" : "all";
}
