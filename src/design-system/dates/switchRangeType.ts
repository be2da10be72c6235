import { startOfCalendarDay } from "../../core/time/timeBoundaries.ts";
import { type DateRangeValue, findLastDay, renewRange } from "./DateRangeValue.ts";

/** A preset becomes its days on the calendar; back again it is worked out anew, for today. */
export function switchRangeType(
  range: DateRangeValue,
  type: DateRangeValue["type"],
  timeZone: string,
): DateRangeValue {
  if (type === range.type) return range;
  const lastDay = findLastDay(range);
  const end = type === "relative" ? lastDay.add({ days: 1 }) : lastDay;
  return renewRange({ ...range, type, end: startOfCalendarDay(end, timeZone) }, timeZone);
}
