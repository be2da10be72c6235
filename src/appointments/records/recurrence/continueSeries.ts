import { type Options, RRule, Weekday } from "rrule";
import { parseRecurrenceRule } from "../../../core/time/recurrenceRules.ts";

const DAY_MS = 86_400_000;

/**
 * A rule that was built on the day of a stored event. It holds that day, unless `series` has weekdays of its own: those
 * were there to untick. Of a series it reaches back from there in its own steps, no further than the first day. What
 * cannot be read stays as it is.
 */
export function continueSeries(rrule: string, series: string | undefined): string {
  const rule = parseRecurrenceRule(rrule);
  const former = parseRecurrenceRule(series);
  const { dtstart } = rule?.origOptions ?? {};
  const begin = former?.options.dtstart;
  if (!rule || !dtstart || rrule === series) return rrule;
  const firstDay = begin && former.after(begin, true);
  const parts = former?.options.byweekday ? rule.origOptions : holdDay(rule, dtstart);
  if (!firstDay || firstDay >= dtstart) return new RRule(parts).toString();
  firstDay.setUTCHours(0, 0, 0);
  // Spelled out, or it would follow the day on which the search begins.
  const { bymonth, bymonthday, byweekday } = rule.options;
  const day = parts.byweekday ? {} : { bymonth, bymonthday, byweekday };
  const search = new RRule({ ...day, ...parts, dtstart: stepBack(parts, dtstart, firstDay) });
  return new RRule({ ...parts, dtstart: search.after(firstDay, true) ?? dtstart }).toString();
}

/** Whoever ticks other days of the week still means the one that is open. */
function holdDay({ origOptions, options }: RRule, dtstart: Date): Partial<Options> {
  const weekday = (dtstart.getUTCDay() + 6) % 7;
  const isOther = options.freq === RRule.WEEKLY && !options.byweekday.includes(weekday);
  const ticked = [origOptions.byweekday ?? []].flat();
  return isOther ? { ...origOptions, byweekday: [new Weekday(weekday), ...ticked] } : origOptions;
}

/** A time in step with the rule, on or before that day. */
function stepBack({ freq, interval = 1 }: Partial<Options>, from: Date, day: Date): Date {
  const countSteps = (distance: number) => Math.ceil(distance / interval) * interval;
  const [year, month] = [from.getUTCFullYear(), from.getUTCMonth()];
  const years = year - day.getUTCFullYear();
  const start = new Date(from);
  if (freq === RRule.YEARLY) start.setUTCFullYear(year - countSteps(years), 0, 1);
  else if (freq === RRule.MONTHLY) {
    start.setUTCFullYear(year, month - countSteps(years * 12 + month - day.getUTCMonth()), 1);
  } else {
    const length = freq === RRule.WEEKLY ? 7 : 1;
    const steps = countSteps(Math.ceil((from.getTime() - day.getTime()) / DAY_MS / length));
    start.setUTCDate(from.getUTCDate() - steps * length);
  }
  return start;
}
