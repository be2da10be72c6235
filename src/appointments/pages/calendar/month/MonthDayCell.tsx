/*
 * Draws one date of the month grid: a ground button that opens or closes the day's list, a button
 * with the date, and as many tiles as the height allows. The bookings come from `days`, while the
 * selected date, the list's flag and the opened booking are read from the calendar store, so a
 * click changes the cell by way of the store. `data-place` and `data-tile` are what a drag over
 * the grid reads.
 */
import { type CalendarDate, isSameDay, toZoned } from "@internationalized/date";
import clsx from "clsx";
import { memo, useMemo } from "react";
import { useTranslation } from "react-i18next";
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import { CALENDAR_MODAL } from "../../../records/calendar/CALENDAR_MODAL.ts";
import { fitMonthCell, sortByStart } from "../../../records/calendar/calendarDays.ts";
import { describeTile } from "../../../records/calendar/eventTiles.ts";
import { dayNumberOf, dayNumberOfDate } from "../../../records/calendar/gridGeometry.ts";
import { useCalendarActions, useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { paintTile, useFadingColors } from "../tileLooks.ts";
import type { CalendarDays } from "../useCalendarDays.ts";
import styles from "./month.module.css";

export interface MonthDayCellProps {
  date: CalendarDate;
  /**
   * The date's index in the grid, counted row by row from 0. It must match the order of the dates,
   * as a drag looks its day up by it.
   */
  place: number;
  /** In px. */
  height: number;
  /** It belongs to the month before or after. */
  isOutside: boolean;
  days: CalendarDays;
}

export const MonthDayCell = memo(function MonthDayCell(props: MonthDayCellProps) {
  const { date, place, height, isOutside, days } = props;
  const { t } = useTranslation();
  const { timeZone, formatZonedDateTime } = useTimeZone();
  const { onDateSelected, onDisplayedModalsChanged, onEventFocused } = useCalendarActions();
  const isSelected = useCalendarStore(
    ({ selectedDate }) => selectedDate !== null && isSameDay(selectedDate, date),
  );
  // The flag is one for the whole month, so it counts just for the selected date. After the list's
  // own close button the date is still selected but not listed, and the next click opens the list
  // again.
  const isListed = useCalendarStore(
    (state) => isSelected && state.displayedModals[CALENDAR_MODAL.MONTH_EVENTS],
  );
  const colorOf = useFadingColors(days.now);
  const listed = days.getDay(date);
  const openedId = useCalendarStore((state) => state.selectedEvent?.bookingId);
  // The filter makes a new array, so sorting cannot reorder the day's own.
  const events = useMemo(
    () => sortByStart(listed.filter(({ bookingId }) => bookingId !== openedId)),
    [listed, openedId],
  );
  // Counted without the opened booking, whose tile is hidden and needs no room. If 3 of 5 fit, the
  // tiles take places 0 to 2 and the line for the rest stands at `findTop(3)`.
  const { shown, hidden, findTop } = fitMonthCell(height, events.length);
  // Its tile gets the focus back from the editor.
  const opened = listed.filter(({ bookingId }) => bookingId === openedId);
  const name = formatZonedDateTime({ date, format: DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY });

  function toggleList() {
    onDateSelected(isListed ? null : toZoned(date, timeZone), false, true);
    // The flag may stay raised when the click has cleared the date: without a selected date no
    // cell is listed.
    onDisplayedModalsChanged(CALENDAR_MODAL.MONTH_EVENTS, true);
  }

  return (
    <div
      className={clsx(styles.cell, isOutside && styles.outside, isSelected && styles.selected)}
      data-place={place}
    >
      <button
        type="button"
        className={styles.ground}
        aria-label={t("EventsOfDay", { day: name })}
        aria-expanded={isListed}
        onClick={toggleList}
      />
      <button
        type="button"
        className={styles.date}
        aria-label={name}
        aria-current={dayNumberOfDate(date) === dayNumberOf(days.now, timeZone) ? "date" : undefined}
        onClick={() => onDateSelected(toZoned(date, timeZone), true)}
      >
        {date.day}
      </button>
      {[...events.slice(0, shown), ...opened].map((event, order) => {
        // An opened tile comes after the shown ones, so it has no influence on their places.
        const tile = days.getTile(event);
        const description = describeTile(tile);
        return (
          <button
            key={tile.key}
            type="button"
            hidden={event.bookingId === openedId}
            data-tile={tile.key}
            title={description}
            aria-label={description}
            className={clsx(paintTile(tile), styles.event)}
            style={{ ...colorOf(tile), top: findTop(order) }}
            onClick={({ currentTarget }) => onEventFocused(tile.event, null, currentTarget)}
          >
            {tile.smallTitleName}
          </button>
        );
      })}
      {hidden > 0 && (
        <div className={styles.more} style={{ top: findTop(shown) }} data-count={`+${hidden}`}>
          <span>{t("XMoreEvents", { count: hidden })}</span>
        </div>
      )}
    </div>
  );
});
