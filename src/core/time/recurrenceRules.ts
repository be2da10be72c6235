// Rules of repetition as RFC 5545 texts. Only screens with repeating events import this: the library is heavy.
import { RRule } from "rrule";
import { hasRecurrenceRule } from "./recurrenceTimes.ts";

/** Nothing where there is no rule or no sense in it. */
export function parseRecurrenceRule(rule: string | null | undefined): RRule | undefined {
  if (!hasRecurrenceRule(rule)) return undefined;
  try {
    return RRule.fromString(rule);
  } catch {
    return undefined;
  }
}

/** With any other rule the screen stands still: there are too many occurrences, or none is found. */
function repeatsByDays({ options }: RRule): boolean {
  const { freq, interval, byhour, byminute, bysecond } = options;
  if (freq > RRule.DAILY || !(interval >= 1)) return false;
  return byhour.length * byminute.length * bysecond.length === 1 && isInCalendar(options);
}

const LONGEST_MONTHS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];

/** False for "daily on 30 February", which would be looked for until the year 9999. */
function isInCalendar({ bymonth, bymonthday, bynmonthday }: RRule["options"]): boolean {
  const days = [...bymonthday, ...bynmonthday].map(Math.abs);
  if (!bymonth?.length || days.length === 0) return true;
  const shortest = Math.min(...days);
  return bymonth.some((month) => shortest <= (LONGEST_MONTHS[month - 1] ?? 0));
}

/** The dates and the window hold wall-clock times in their UTC fields. */
export function getRecurrenceOccurrences(
  rule: string | null | undefined,
  windowStart: Date,
  windowEnd: Date,
  inclusive = true,
): Date[] {
  try {
    const parsed = parseRecurrenceRule(rule);
    return parsed && repeatsByDays(parsed) ? parsed.between(windowStart, windowEnd, inclusive) : [];
  } catch {
    return [];
  }
}
