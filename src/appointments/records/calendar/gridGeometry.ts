// Between instants and pixels. The grid shows what the clock of the zone shows, also on a day on which it is changed.
import { type CalendarDate, toCalendarDate, toCalendarDateTime, toZoned } from "@internationalized/date";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import { startOfDayZoned } from "../../../core/time/timeBoundaries.ts";
import {
  asZonedDateTime,
  type DayOrTime,
  timestampToZonedDateTime,
  toTimestamp,
} from "../../../core/time/timeValues.ts";
import type { CalendarSettings } from "./calendarSettings.ts";

export const HOUR = 3600;
const QUARTER_HOUR = 900;
const DAY = 24 * HOUR;

/** Left free below each tile, in px. */
const TILE_GAP = 4;

export interface GridScale {
  calendarSettings: Pick<CalendarSettings, "gridHeight">;
  /** The hour at the top of the grid. */
  calendarStartTimeHour?: number;
  timeZone: string;
}

/** The instant at a distance from the top of a day's column; it is not snapped. The day's last half hour is one. */
export function coordinateToTimestamp(input: GridScale & { date?: DayOrTime; coorY: number }): number {
  const { date = nowInSeconds(), coorY, calendarSettings, calendarStartTimeHour = 0, timeZone } = input;
  const hour = Math.min(coorY / calendarSettings.gridHeight + calendarStartTimeHour, 23.5);
  return placeOnDay(date, hour * HOUR, timeZone);
}

/** The old time of day on the new date, moved by the distance. It may leave the day. */
export function computeDraggedTime(input: GridScale & { date: DayOrTime; oldTime: number; deltaY?: number }) {
  const { date, oldTime, deltaY = 0, calendarSettings, timeZone } = input;
  const shift = (deltaY / calendarSettings.gridHeight) * HOUR;
  return placeOnDay(date, secondsOfDay(oldTime, timeZone) + shift, timeZone);
}

/** How far a dragged tile goes, in px: its start stands on a quarter hour, or stays where it was. */
export function snapDrag(input: GridScale & { startTime: number; deltaY: number }): number {
  const { startTime, deltaY, calendarSettings, timeZone } = input;
  const hourHeight = calendarSettings.gridHeight;
  if (Math.abs(deltaY) < hourHeight / 8) return 0;
  const from = secondsOfDay(startTime, timeZone) / QUARTER_HOUR;
  return ((Math.round(from + (4 * deltaY) / hourHeight) - from) * hourHeight) / 4;
}

/** The hour around an instant, on the quarter-hour grid; it never begins before the instant's day. */
export function findHourAround(time: number, timeZone: string) {
  const nearest = Math.round((time - HOUR / 2) / QUARTER_HOUR) * QUARTER_HOUR;
  const startTime = Math.max(nearest, toTimestamp(startOfDayZoned(time, timeZone)));
  return { startTime, endTime: startTime + HOUR };
}

export function getTileTop(input: GridScale & { startTime: number }): number {
  const { startTime, calendarSettings, calendarStartTimeHour = 0, timeZone } = input;
  return (minutesOfDay(startTime, timeZone) / 60 - calendarStartTimeHour) * calendarSettings.gridHeight;
}

/** What ends on a later day runs until midnight. Without both times there is no height. */
export function getTileHeight(input: GridScale & { startTime?: number; endTime?: number }): number {
  const { startTime, endTime, calendarSettings, timeZone } = input;
  if (!startTime || !endTime) return 0;
  const [start, end] = [readClock(startTime, timeZone), readClock(endTime, timeZone)];
  const midnight = (Math.floor(start / DAY) + 1) * DAY;
  const minutes = Math.floor(Math.min(end, midnight) / 60) - Math.floor(start / 60);
  return Math.max(0, (minutes / 60) * calendarSettings.gridHeight - TILE_GAP);
}

const secondsOfDay = (time: number, timeZone: string): number => readClock(time, timeZone) % DAY;

export const minutesOfDay = (time: number, timeZone: string): number =>
  Math.floor(secondsOfDay(time, timeZone) / 60);

/** The days since 1970 on the zone's calendar: a cheap name for a day. */
export const dayNumberOf = (time: number, timeZone: string): number =>
  Math.floor(readClock(time, timeZone) / DAY);

export const dayNumberOfDate = ({ year, month, day }: Pick<CalendarDate, "year" | "month" | "day">): number =>
  Date.UTC(year, month - 1, day) / 1000 / DAY;

export const dateOf = (value: DayOrTime, timeZone: string): CalendarDate =>
  toCalendarDate(asZonedDateTime(value, timeZone));

function placeOnDay(date: DayOrTime, seconds: number, timeZone: string): number {
  const clock = toCalendarDateTime(dateOf(date, timeZone)).add({ seconds: Math.round(seconds) });
  return toTimestamp(toZoned(clock, timeZone));
}

/** Seconds from UTC, by zone and UTC day; null on a day on which the zone's clocks are changed. */
const steadyOffsets = new Map<string, number | null>();

/** The zone's wall clock, written as UTC. Asking the zone for each of thousands of bookings would take a frame. */
function readClock(time: number, timeZone: string): number {
  const dayStart = Math.floor(time / DAY) * DAY;
  const name = `${timeZone} ${dayStart}`;
  let offset = steadyOffsets.get(name);
  if (offset === undefined) {
    const first = findOffset(dayStart, timeZone);
    offset = first === findOffset(dayStart + DAY, timeZone) ? first : null;
    steadyOffsets.set(name, offset);
  }
  return time + (offset ?? findOffset(time, timeZone));
}

const findOffset = (time: number, timeZone: string) => timestampToZonedDateTime(time, timeZone).offset / 1000;
