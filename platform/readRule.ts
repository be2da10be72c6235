import { createRequire } from "node:module";
import type { RRule as Rule } from "rrule";

// Node.js finds no named exports in this package.
const { RRule } = createRequire(import.meta.url)("rrule") as typeof import("rrule");

/** A rule of repetition; undefined for one that cannot be read or followed. */
export function readRule(rrule: string): Rule | undefined {
  try {
    const rule = RRule.fromString(rrule);
    return canBeFollowed(rule) ? rule : undefined;
  } catch {
    return undefined;
  }
}

/** The combinations that the dashboard writes. The days of any other rule might be looked for without an end. */
function canBeFollowed({ options }: Rule): boolean {
  const { dtstart, interval, byhour, byminute, bysecond } = options;
  const { bysetpos, byyearday, byweekno, byeaster } = options;
  const isOnceADay = byhour.length * byminute.length * bysecond.length === 1;
  const others = [bysetpos, byyearday, byweekno, byeaster].flatMap((part) => part ?? []);
  return (
    dtstart.getUTCFullYear() >= 2000 &&
    interval >= 1 &&
    isOnceADay &&
    others.length === 0 &&
    hasFittingDays(options)
  );
}

function hasFittingDays(options: Rule["options"]): boolean {
  const { freq, interval, bymonthday, bynmonthday } = options;
  const [months, weekdays, positions] = [
    options.bymonth ?? [],
    options.byweekday ?? [],
    options.bynweekday ?? [],
  ];
  const days = [...bymonthday, ...bynmonthday].map(Math.abs);
  const isByWeekday = months.length + days.length + positions.length === 0;
  switch (freq) {
    case RRule.DAILY:
      return isByWeekday && (weekdays.length === 0 || interval === 1);
    case RRule.WEEKLY:
      return isByWeekday;
    case RRule.MONTHLY:
      if (months.length + weekdays.length > 0) return false;
      if (positions.length === 0) return days.some((day) => day <= 31);
      return days.length === 0 && positions.length === 1 && positions.every(([, n = 0]) => n >= -1 && n <= 5);
    case RRule.YEARLY:
      // There is no 30 February.
      return (
        weekdays.length + positions.length === 0 &&
        months.some((month) => days.some((day) => day <= (LONGEST_MONTHS[month - 1] ?? 0)))
      );
    default:
      return false;
  }
}

const LONGEST_MONTHS = [31, 29, 31, 30, 31, 30, 31, 31, 30, 31, 30, 31];
