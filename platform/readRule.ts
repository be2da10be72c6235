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
  // "Daily on 30 February" is looked for until the year 9999.
  const { bysetpos, bymonth, bymonthday, bynmonthday, byyearday, byweekno } = options;
  const picked = [bysetpos, bymonth, bymonthday, bynmonthday, byyearday, byweekno];
  if (freq > RRule.MONTHLY && picked.some((list) => list?.length)) return false;
  return byhour.length * byminute.length * bysecond.length === 1;
}
