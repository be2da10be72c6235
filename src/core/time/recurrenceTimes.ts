// A recurrence rule knows no time zones. Its dates are what a clock in the business's zone shows, written into
// the UTC fields, so that the device's own zone never moves an occurrence to another day.
import { CalendarDateTime } from "@internationalized/date";

const RECURRENCE_NONE_VALUES = ["none", "NONE", ""];

export const hasRecurrenceRule = (rule: string | null | undefined): rule is string =>
  typeof rule === "string" && !RECURRENCE_NONE_VALUES.includes(rule);

const CLOCK = /(?<=DTSTART.*?T)\d{6}/;

/** The rule with another time of day, as "093000". Its days stay as they are. */
export const setRuleClock = (rule: string, clock: string): string => rule.replace(CLOCK, clock);

export const readRuleClock = (rule: string): string => CLOCK.exec(rule)?.[0] ?? "";

interface TimeOfDay {
  hour: number;
  minute: number;
  second: number;
  millisecond: number;
}

/** The Unix seconds at which the occurrence's day has that time in the zone. */
export function combineOccurrenceWithTime({
  oc,
  time,
  timeZone,
}: {
  oc: Date;
  time: TimeOfDay;
  timeZone: string;
}): number {
  const [year, month, day] = [oc.getUTCFullYear(), oc.getUTCMonth() + 1, oc.getUTCDate()];
  const { hour, minute, second, millisecond } = time;
  const dateTime = new CalendarDateTime(year, month, day, hour, minute, second, millisecond);
  return Math.floor(dateTime.toDate(timeZone).getTime() / 1000);
}

interface DateParts {
  year: number;
  /** From 1. */
  month: number;
  day: number;
  hour: number;
  minute: number;
  second: number;
}

/** For the start of a rule, and for a window on its occurrences. */
export const zonedPartsToUtcDate = ({ year, month, day, hour, minute, second }: DateParts): Date =>
  new Date(Date.UTC(year, month - 1, day, hour, minute, second));
