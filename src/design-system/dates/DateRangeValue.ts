// A range of days as reports keep it: chosen on a calendar, or by its distance from today.
import { type CalendarDate, toCalendarDate, today, type ZonedDateTime } from "@internationalized/date";
import { startOfCalendarDay } from "../../core/time/timeBoundaries.ts";

export const RELATIVE_RANGE_PRESETS = [
  { value: "last_month", i18nLabel: "LastMonth" },
  { value: "yesterday", i18nLabel: "Yesterday" },
  { value: "today", i18nLabel: "Today" },
  { value: "this_month", i18nLabel: "ThisMonth" },
  { value: "custom", i18nLabel: "Custom" },
] as const;

export const RELATIVE_RANGE_UNITS = [
  { value: "day", i18nLabel: "Days" },
  { value: "week", i18nLabel: "Weeks" },
  { value: "month", i18nLabel: "Months" },
  { value: "year", i18nLabel: "Years" },
] as const;

export type RelativeRangeKey = (typeof RELATIVE_RANGE_PRESETS)[number]["value"];
type RelativeRangeUnit = (typeof RELATIVE_RANGE_UNITS)[number]["value"];

export type DateRangeValue = {
  type: "absolute" | "relative";
  periodScope?: "current" | "past" | undefined;
  amount?: number | undefined;
  unit?: RelativeRangeUnit | undefined;
  /** Tells the range from others. */
  key?: string | undefined;
  /** The preset that was chosen last. */
  presetKey?: RelativeRangeKey | undefined;
  start: ZonedDateTime;
  /** Lies on the last day, or, in a relative range, at 00:00 of the day after it. `findLastDay` tells. */
  end: ZonedDateTime;
};

export const findLastDay = ({ type, end }: DateRangeValue): CalendarDate =>
  toCalendarDate(type === "relative" ? end.subtract({ milliseconds: 1 }) : end);

export function resolveRelativeRange(
  presetKey: Exclude<RelativeRangeKey, "custom">,
  timeZone: string,
  day = today(timeZone),
): DateRangeValue {
  const month = day.set({ day: 1 });
  const days = {
    today: [day, day.add({ days: 1 })],
    yesterday: [day.subtract({ days: 1 }), day],
    this_month: [month, month.add({ months: 1 })],
    last_month: [month.subtract({ months: 1 }), month],
  } as const;
  const [start, end] = days[presetKey];
  return {
    type: "relative",
    periodScope: presetKey === "today" || presetKey === "this_month" ? "current" : "past",
    amount: 1,
    unit: presetKey === "today" || presetKey === "yesterday" ? "day" : "month",
    key: presetKey,
    presetKey,
    start: startOfCalendarDay(start, timeZone),
    end: startOfCalendarDay(end, timeZone),
  };
}

/** Today and the whole amount before it: 7 days are eight days of the calendar. */
export function customRelativeRange(
  amount: number,
  unit: RelativeRangeUnit,
  timeZone: string,
  day = today(timeZone),
): DateRangeValue {
  return {
    type: "relative",
    periodScope: "past",
    amount,
    unit,
    key: `custom_${amount}_${unit}`,
    presetKey: "custom",
    start: startOfCalendarDay(day.subtract({ [`${unit}s`]: amount }), timeZone),
    end: startOfCalendarDay(day.add({ days: 1 }), timeZone),
  };
}

/** A relative range as it is on that day. What was chosen on a calendar stays. */
export function renewRange(range: DateRangeValue, timeZone: string, day = today(timeZone)): DateRangeValue {
  const { type, presetKey, amount, unit } = range;
  if (type === "absolute" || !presetKey) return range;
  if (presetKey !== "custom") return resolveRelativeRange(presetKey, timeZone, day);
  return amount && unit ? customRelativeRange(amount, unit, timeZone, day) : range;
}
