import { startOfCalendarDay } from "../../core/time/timeBoundaries.ts";
import {
  customRelativeRange,
  type DateRangeValue,
  findLastDay,
  resolveRelativeRange,
} from "./DateRangeValue.ts";

/** A preset becomes its days on the calendar; back again it is worked out anew, for today. */
export function switchRangeType(
  range: DateRangeValue,
  type: DateRangeValue["type"],
  timeZone: string,
): DateRangeValue {
  const { presetKey, amount, unit } = range;
  if (type === range.type) return range;
  if (type === "relative" && presetKey === "custom" && amount && unit)
    return customRelativeRange(amount, unit, timeZone);
  if (type === "relative" && presetKey && presetKey !== "custom")
    return resolveRelativeRange(presetKey, timeZone);
  const lastDay = findLastDay(range);
  const end = type === "relative" ? lastDay.add({ days: 1 }) : lastDay;
  return { ...range, type, end: startOfCalendarDay(end, timeZone) };
}
