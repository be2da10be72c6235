// Where the calendar stands, and which bookings it fetches for that.
import { parseZonedDateTime, type ZonedDateTime } from "@internationalized/date";
import { DEFAULT_TIME_ZONE } from "../../../core/time/DEFAULT_TIME_ZONE.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import type { TimeValue } from "../../../core/time/timeValues.ts";
import { CALENDAR_VIEW } from "./CALENDAR_VIEW.ts";

/** Each is the start of a day; the store keeps them as texts. */
export interface VisibleDates<Value = string> {
  day: Value;
  firstDayOfWeek: Value;
  firstDayOfMonth: Value;
}

export interface EvaluatedVisibleVariables {
  /** The start of the month, which names its list in the cache. */
  visibleMonth: number;
  fromDateTime: number;
  toDateTime: number;
}

/** From the visible day on. */
export const AGENDA_DAYS = 15;

/** Enough for any first day of the week, and for a week that lies in two months. */
const MARGIN = 6 * 24 * 3600;

export const parseVisibleDates = (texts: VisibleDates): VisibleDates<ZonedDateTime> => ({
  day: parseZonedDateTime(texts.day),
  firstDayOfWeek: parseZonedDateTime(texts.firstDayOfWeek),
  firstDayOfMonth: parseZonedDateTime(texts.firstDayOfMonth),
});

/** Which of the visible dates a view shows and moves. */
export function findPosition(view: CALENDAR_VIEW | undefined) {
  if (view === CALENDAR_VIEW.MONTH) return { name: "firstDayOfMonth", step: { months: 1 } } as const;
  if (view === CALENDAR_VIEW.WEEK) return { name: "firstDayOfWeek", step: { weeks: 1 } } as const;
  return { name: "day", step: { days: 1 } } as const;
}

export function getCalendarFetchRange(input: {
  timeZone?: string | undefined;
  visibleDates: VisibleDates<ZonedDateTime>;
  selectedView?: CALENDAR_VIEW;
}): EvaluatedVisibleVariables {
  const reference = input.visibleDates[findPosition(input.selectedView).name];
  return getMonthFetchRange(reference, input.timeZone || DEFAULT_TIME_ZONE);
}

/** The weeks begin on Sunday here, whatever the person has chosen. */
export function getMonthFetchRange(reference: TimeValue, timeZone: string): EvaluatedVisibleVariables {
  const visibleMonth = TimeService.startOfMonth(reference, timeZone);
  return {
    visibleMonth,
    fromDateTime: TimeService.startOfWeek(visibleMonth, timeZone, 0) - MARGIN,
    toDateTime: TimeService.endOfWeek(TimeService.endOfMonth(reference, timeZone), timeZone, 0) + MARGIN,
  };
}
