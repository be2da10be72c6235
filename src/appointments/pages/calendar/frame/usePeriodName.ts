/*
 * Names the period on show by looking up the visible date for the selected view and formatting it
 * to suit that view.
 */
import { DATE_FORMAT } from "../../../../core/time/DATE_FORMAT.ts";
import { useTimeZone } from "../../../../core/time/useTimeZone.ts";
import type { CALENDAR_VIEW } from "../../../records/calendar/CALENDAR_VIEW.ts";
import { findPosition } from "../../../records/calendar/visibleDates.ts";
import { useCalendarStore } from "../AppointmentsCalendarContext.ts";
import { useVisibleDate } from "../useVisibleDate.ts";

/**
 * A view that is not listed takes the caller's dayFormat: WEEK gives FRIENDLY_WEEK, while DAY
 * finds nothing here and falls back.
 */
const FORMATS: Partial<Record<CALENDAR_VIEW, DATE_FORMAT>> = {
  MONTH: DATE_FORMAT.FRIENDLY_MONTH,
  WEEK: DATE_FORMAT.FRIENDLY_WEEK,
};

/** The month, week or day that is shown. */
export function usePeriodName(dayFormat: DATE_FORMAT): string {
  const view = useCalendarStore((state) => state.selectedView);
  const date = useVisibleDate(findPosition(view).name);
  return useTimeZone().formatZonedDateTime({ date, format: FORMATS[view] ?? dayFormat });
}
