// The one derivation that feeds all five views.
import type { CalendarDate } from "@internationalized/date";
import { useMemo } from "react";
import { useDateLanguage } from "../../../core/time/useDateLanguage.ts";
import { useMinuteClock } from "../../../core/time/useMinuteClock.ts";
import { useTimeZone } from "../../../core/time/useTimeZone.ts";
import type { DeviceBooking } from "../../records/BookingFormValues.ts";
import { type Bookings, sortIntoDays, withOpenedCopy } from "../../records/calendar/calendarDays.ts";
import { applyCalendarFilters } from "../../records/calendar/calendarFilters.ts";
import { buildEventTileProps, type EventTileProps } from "../../records/calendar/eventTiles.ts";
import { useEventColorContext } from "../../records/useEventColorContext.ts";
import { useAppointmentsCalendarContext, useCalendarStore } from "./AppointmentsCalendarContext.ts";
import { useCalendarFilterQuery } from "./useCalendarFilterProps.ts";

export interface CalendarDays {
  /** The bookings that pass the filter and start on that date. */
  getDay(date: CalendarDate): Bookings;
  /** Worked out when it is first drawn, and the same object for as long as the booking is. */
  getTile(event: DeviceBooking): EventTileProps;
  /** Unix seconds; it moves once a minute. */
  now: number;
}

export interface CalendarViewProps {
  days: CalendarDays;
  /** Of the view's place, in px. */
  size: { width: number; height: number };
}

export function useCalendarDays(): CalendarDays {
  const { events, getServiceById } = useAppointmentsCalendarContext();
  const { timeZone, evalutedTimeFormat: timeFormat } = useTimeZone();
  const language = useDateLanguage();
  const opened = useCalendarStore((state) => state.selectedEvent);
  const filters = useCalendarFilterQuery();
  const colors = useEventColorContext();
  const now = useMinuteClock();

  const shown = useMemo(() => withOpenedCopy(events, opened), [events, opened]);
  const getDay = useMemo(
    () => sortIntoDays(applyCalendarFilters({ filters, events: shown }), timeZone),
    [filters, shown, timeZone],
  );

  const getTile = useMemo(() => {
    // Titles are in the interface's language, so another one begins anew.
    const context = { ...colors, timeZone, timeFormat, getServiceById, language };
    const tiles = new WeakMap<DeviceBooking, EventTileProps>();
    return (event: DeviceBooking) => {
      const tile = tiles.get(event) ?? buildEventTileProps(event, context);
      tiles.set(event, tile);
      return tile;
    };
  }, [colors, timeZone, timeFormat, getServiceById, language]);

  return useMemo(() => ({ getDay, getTile, now }), [getDay, getTile, now]);
}
