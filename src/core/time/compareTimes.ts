import { isSameDay, isSameMonth } from "@internationalized/date";
import { nowInSeconds } from "./nowInSeconds.ts";
import { asZonedDateTime, type DayOrTime } from "./timeValues.ts";

export const isSameDayInZone = (a: DayOrTime, b: DayOrTime, timeZone: string): boolean =>
  isSameDay(asZonedDateTime(a, timeZone), asZonedDateTime(b, timeZone));

export const isSameMonthInZone = (a: DayOrTime, b: DayOrTime, timeZone: string): boolean =>
  isSameMonth(asZonedDateTime(a, timeZone), asZonedDateTime(b, timeZone));

export const isThisMonthInZone = (value: DayOrTime, timeZone: string): boolean =>
  isSameMonthInZone(value, nowInSeconds(), timeZone);

/** To the millisecond. */
export const isSameInstantAsNow = (value: DayOrTime, timeZone: string): boolean =>
  findInstant(value, timeZone) === Date.now();

/** Ranges that only touch do not overlap, but an empty second one does at either end of the first. */
export function rangesOverlap(
  first: readonly [DayOrTime, DayOrTime],
  second: readonly [DayOrTime, DayOrTime],
  timeZone: string,
): boolean {
  const [start1, end1] = toMilliseconds(first, timeZone);
  const [start2, end2] = toMilliseconds(second, timeZone);
  return (start1 < end2 && end1 > start2) || (start1 <= start2 && end1 >= end2);
}

const toMilliseconds = ([start, end]: readonly [DayOrTime, DayOrTime], timeZone: string) =>
  [findInstant(start, timeZone), findInstant(end, timeZone)] as const;

/** Calendars compare every event with every other one, and seconds need no zone. */
const findInstant = (value: DayOrTime, timeZone: string) =>
  typeof value === "number" ? value * 1000 : asZonedDateTime(value, timeZone).toDate().getTime();
