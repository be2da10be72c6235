import { createRequire } from "node:module";
import type { RRule as Rule } from "rrule";

// Node.js finds no named exports in this package.
const { RRule } = createRequire(import.meta.url)("rrule") as typeof import("rrule");

/** A rule of repetition; undefined if there is no sense in it. */
export function readRule(rrule: string): Rule | undefined {
  try {
    return RRule.fromString(rrule);
  } catch {
    return undefined;
  }
}

/** Whoever asked for the occurrences of any other rule might never get an answer. */
export function repeatsByDays({ options }: Rule): boolean {
  const { freq, interval, byhour, byminute, bysecond } = options;
  if (freq > RRule.DAILY || !(interval >= 1)) return false;
  return byhour.length * byminute.length * bysecond.length === 1 && isInCalendar(options);
}

const LONGEST_MONTHS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

/** False for "daily on 30 February", which would be looked for until the year 9999. */
function isInCalendar({ bymonth, bymonthday, bynmonthday }: Rule["options"]): boolean {
  const days = [...bymonthday, ...bynmonthday].map(Math.abs);
  if (!bymonth?.length || days.length === 0) return true;
  const shortest = Math.min(...days);
  return bymonth.some((month) => shortest <= (LONGEST_MONTHS[month - 1] ?? 0));
}
