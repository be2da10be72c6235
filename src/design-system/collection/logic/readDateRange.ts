// What the value of a date filter stands for, in whole Unix seconds. Both ends belong to the range.
import type { DateTimeDuration } from "@internationalized/date";
import { dateStrEndTimestamp, dateStrStartTimestamp } from "../../../core/time/calendarDates.ts";
import { addDuration, subtractDuration } from "../../../core/time/durations.ts";
import { TimeService } from "../../../core/time/TimeService.ts";

export interface DateRange {
  start: number;
  end: number;
}

type DateValue = string | number | null | undefined;

/**
 * The value is an instant (its whole day counts), a range as JSON, a distance from now ("P_7D" are the past seven
 * days), or "yyyy-MM-dd", alone or twice with " - " between. Anything else is no range.
 */
export function readDateRange(value: DateValue, timeZone: string): DateRange | undefined {
  const instant = readInstant(value);
  try {
    if (instant !== undefined) return wholeDay(instant, timeZone);
    if (typeof value !== "string") return undefined;
    return readJsonRange(value) ?? readRelativeRange(value, timeZone) ?? readWrittenDates(value, timeZone);
  } catch {
    return undefined;
  }
}

/** Links to lists carry an instant as text. */
export function readInstant(value: DateValue): number | undefined {
  const isWritten = typeof value === "string" && /^\d+(\.\d+)?$/.test(value);
  const instant = isWritten ? Number(value) : value;
  return typeof instant === "number" && Number.isFinite(instant) && instant > 0 ? instant : undefined;
}

const wholeDay = (instant: number, timeZone: string): DateRange => ({
  start: TimeService.startOfDay(instant, timeZone),
  end: TimeService.endOfDay(instant, timeZone),
});

function readJsonRange(value: string): DateRange | undefined {
  if (!value.startsWith("{")) return undefined;
  const range: Record<string, unknown> = JSON.parse(value);
  const [start, end] = [Number(range.start ?? Number.NaN), Number(range.end ?? Number.NaN)];
  if (!Number.isFinite(start) || !Number.isFinite(end)) return undefined;
  if (start <= end) return { start, end };
  console.warn("Invalid date range detected in JSON filter, swapping start and end", range, start, end);
  return { start: end, end: start };
}

const UNITS: Record<string, keyof DateTimeDuration> = { D: "days", W: "weeks", M: "months" };

function readRelativeRange(value: string, timeZone: string): DateRange | undefined {
  const [, direction, count, letter = ""] = /^([TFP])_(\d+)([DWM])$/.exec(value) ?? [];
  const unit = UNITS[letter];
  if (!unit) return undefined;
  const now = TimeService.now();
  const distance = { [unit]: Number(count) };
  if (direction === "F") {
    return { start: now, end: TimeService.toTimestamp(addDuration(now, distance, timeZone)) };
  }
  if (direction === "P") {
    return { start: TimeService.toTimestamp(subtractDuration(now, distance, timeZone)), end: now };
  }
  if (unit === "days") return wholeDay(now, timeZone);
  return unit === "weeks"
    ? { start: TimeService.startOfWeek(now, timeZone), end: TimeService.endOfWeek(now, timeZone) }
    : { start: TimeService.startOfMonth(now, timeZone), end: TimeService.endOfMonth(now, timeZone) };
}

function readWrittenDates(value: string, timeZone: string): DateRange {
  // Written this way, the earlier date comes first in the alphabet too.
  const [first = "", last = first] = value.split(" - ").sort();
  return {
    start: dateStrStartTimestamp({ dateStr: first, timeZone }),
    end: dateStrEndTimestamp({ dateStr: last, timeZone }),
  };
}
