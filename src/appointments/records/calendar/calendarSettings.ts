// How a branch's calendar is drawn: what the person sets, and what follows from it.
import type { DateTimeDuration } from "@internationalized/date";
import type { Branch } from "../../../../contracts/records/Branch.ts";
import { readTime } from "../../../core/time/readTime.ts";
import { tokenVar } from "../../../design-system/tokens/tokenVar.ts";

export const CALENDAR_GRID_SIZE = { XLARGE: "xlarge", LARGE: "large", SMALL: "small" } as const;
export type CALENDAR_GRID_SIZE = (typeof CALENDAR_GRID_SIZE)[keyof typeof CALENDAR_GRID_SIZE];

export interface TimeOfDay {
  hour: number;
  minute: number;
  second: number;
  millisecond: number;
}

export interface CalendarSettings {
  /** Stored, but read by no screen. */
  gridSize: CALENDAR_GRID_SIZE;
  /** Pixels per hour. */
  gridHeight: number;
  /** The least width of a day's or a member's column, in px. */
  columnWidth: number;
  visibleTimeRangeStart?: TimeOfDay | undefined;
  visibleTimeRangeEnd?: TimeOfDay | undefined;
  visibleTimeDisplayMode: "full-greyed" | "selected-only";
  /** The length of a row of the slot view. */
  agendaSlotResolution: DateTimeDuration;
  branchId: string;
  showBadges: boolean;
  colorMode: "service" | "staff" | "status";
}

export const GRID_HEIGHT_STEPS = [40, 60, 80, 100, 120, 150, 180, 220, 260] as const;
export const MIN_GRID_HEIGHT = 40;
export const MAX_GRID_HEIGHT = 260;
export const DEFAULT_GRID_HEIGHT = 100;

export const COLUMN_WIDTH_STEPS = [40, 80, 100, 120, 150, 180, 220, 280] as const;
export const MIN_COLUMN_WIDTH = 40;
export const MAX_COLUMN_WIDTH = 280;
export const DEFAULT_COLUMN_WIDTH = 150;
/** Below this a column's header takes its smallest form. */
export const NARROW_COLUMN_WIDTH = 80;

export const timeOfDay = (hour: number, minute: number): TimeOfDay => ({
  hour,
  minute,
  second: 0,
  millisecond: 0,
});

export const DEFAULT_CALENDAR_SETTINGS: CalendarSettings = {
  gridSize: CALENDAR_GRID_SIZE.LARGE,
  gridHeight: DEFAULT_GRID_HEIGHT,
  columnWidth: DEFAULT_COLUMN_WIDTH,
  visibleTimeRangeStart: timeOfDay(9, 0),
  visibleTimeRangeEnd: timeOfDay(23, 59),
  visibleTimeDisplayMode: "full-greyed",
  agendaSlotResolution: { hours: 1 },
  branchId: "",
  showBadges: true,
  colorMode: "service",
};

export interface CalculatedCalendarSettings {
  /** The first and the last row that is drawn, in whole hours. */
  calendarStartTimeHour: number;
  calendarEndTimeHour: number;
  /** The working hours, with fractions. */
  activeStartTimeHour: number;
  activeEndTimeHour: number;
  calendarHeight: number;
  smallerGridCSS: string;
  bigGridCSS: string;
}

export function calculateCalendarDisplaySettings(
  settings: Partial<CalendarSettings> = {},
): CalculatedCalendarSettings {
  const {
    visibleTimeRangeStart: start,
    visibleTimeRangeEnd: end,
    gridHeight = DEFAULT_GRID_HEIGHT,
  } = settings;
  const activeStartTimeHour = start ? start.hour + start.minute / 60 : 0;
  const activeEndTimeHour = end ? end.hour + end.minute / 60 : 23;
  // A range that ends before it starts, as while it is being typed, would leave no grid at all.
  const isCut =
    settings.visibleTimeDisplayMode === "selected-only" && activeStartTimeHour <= activeEndTimeHour;
  const calendarStartTimeHour = isCut ? Math.floor(activeStartTimeHour) : 0;
  const calendarEndTimeHour = isCut ? Math.ceil(activeEndTimeHour) : 23;
  const { smallerGrid, biggerGrid } = getCalendarGridLines(gridHeight);
  return {
    calendarStartTimeHour,
    calendarEndTimeHour,
    activeStartTimeHour,
    activeEndTimeHour,
    calendarHeight: (calendarEndTimeHour - calendarStartTimeHour + 1) * gridHeight,
    smallerGridCSS: smallerGrid,
    bigGridCSS: biggerGrid,
  };
}

/** Layers of a CSS background. */
export function getCalendarGridLines(gridHeight: number) {
  const lines = (color: string, width: number, distance: number) =>
    `linear-gradient(${color} ${width}px, transparent ${width}px) 0 0 / 100% ${distance}px`;
  const hourColor = tokenVar("color.border.container");
  if (gridHeight <= 60) return { smallerGrid: "none", biggerGrid: lines(hourColor, 1, gridHeight) };
  return {
    smallerGrid: lines(tokenVar("color.border.grid"), 1, gridHeight / (gridHeight > 150 ? 6 : 4)),
    biggerGrid: lines(hourColor, 1.5, gridHeight),
  };
}

/** Of two steps that are equally near, the smaller one. */
export const snapToStep = (value: number, steps: readonly number[]): number =>
  steps.reduce((nearest, step) => (Math.abs(step - value) < Math.abs(nearest - value) ? step : nearest));

const LAST_MINUTE = 24 * 60 - 1;

/** From the earliest opening to the latest closing of the week. */
export function getBranchOpeningHoursRange(branch: Pick<Branch, "weeklyOpeningHours">) {
  const periods = Object.values(branch.weeklyOpeningHours ?? {})
    .flatMap((day) => (day.active && day.slots) || [])
    .flatMap(({ start: opening = "", end: closing = "" }) => {
      const [opens, closes] = [readTime(opening), readTime(closing)];
      if (!opens || !closes) return [];
      const [start, end] = [toMinutes(opens), toMinutes(closes)];
      if (start < end) return { start, end };
      if (start === LAST_MINUTE) return [];
      // Hours over midnight are the last ones of this day and the first ones of the next.
      return [{ start, end: LAST_MINUTE }, ...(end > 0 ? [{ start: 0, end }] : [])];
    });
  if (periods.length === 0) return undefined;
  return {
    earliest: fromMinutes(Math.min(...periods.map(({ start }) => start))),
    latest: fromMinutes(Math.max(...periods.map(({ end }) => end))),
  };
}

const toMinutes = ({ hour, minute }: Pick<TimeOfDay, "hour" | "minute">) => hour * 60 + minute;

const fromMinutes = (minutes: number) => timeOfDay(Math.floor(minutes / 60), minutes % 60);
