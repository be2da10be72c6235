import { getDayOfWeek, toCalendarDate, type ZonedDateTime } from "@internationalized/date";
import { type Options, RRule, Weekday } from "rrule";
import { parseRecurrenceRule } from "../../../core/time/recurrenceRules.ts";
import { setRuleClock, zonedPartsToUtcDate } from "../../../core/time/recurrenceTimes.ts";
import { timestampToZonedDateTime } from "../../../core/time/timeValues.ts";
import { positionInMonth } from "./recurrenceOptions.ts";

const DAY_MS = 86_400_000;

/**
 * The rule of an event that went from one instant to another: "every week on Wednesday" goes along to Friday. It moves
 * from its first day on, so that none falls out. Only the beginning moves where the event's day was none of a weekly
 * rule's weekdays, and where several were picked for a new event. A rule that cannot be read stays as it is.
 */
export function moveRecurrenceRule(
  rrule: string,
  from: number,
  to: number,
  timeZone: string,
  isNew = false,
): string {
  const day = timestampToZonedDateTime(to, timeZone);
  const parsed = parseRecurrenceRule(rrule);
  const rule = parsed?.origOptions;
  if (!parsed || !rule?.dtstart) {
    // It may have been built on a year that was mistyped.
    const begun = beginSeriesOn(rrule, toCalendarDate(day).toString());
    return parseRecurrenceRule(begun) ? begun : rrule;
  }
  const clock = zonedPartsToUtcDate(day).toISOString().slice(11, 19).replaceAll(":", "");
  const formerDay = timestampToZonedDateTime(from, timeZone);
  const days = toCalendarDate(day).compare(toCalendarDate(formerDay));
  if (days === 0) return setRuleClock(rrule, clock);
  const move = (date: Date) => new Date(date.getTime() + days * DAY_MS);
  const { byweekday } = parsed.options;
  const isWeekly = rule.freq === RRule.WEEKLY;
  const stoodBeside = isWeekly && !byweekday.includes(weekdayOf(formerDay));
  if (rule.byweekday && (stoodBeside || (isNew && byweekday?.length > 1))) {
    return setRuleClock(beginLater(parsed, formerDay, days), clock);
  }
  // A rule may begin in a week before its first day, and every second week counts from there.
  const dtstart = move((isWeekly && parsed.after(rule.dtstart, true)) || rule.dtstart);
  const moved = new RRule({
    ...rule,
    dtstart,
    ...(rule.until && { until: move(rule.until) }),
    ...(rule.bymonth && { bymonth: day.month }),
    ...((rule.bymonthday || followsOtherDay(rule, dtstart, day)) && { bymonthday: day.day }),
    ...moveWeekdays(rule, days, day),
  });
  return setRuleClock(moved.toString(), clock);
}

/** The rule with another first day. */
export const beginSeriesOn = (rrule: string, dateStr: string): string =>
  rrule.replace(/(?<=DTSTART.*?)\d{8}/, dateStr.replaceAll("-", ""));

/** The same weekdays from as many days later. The end moves by as many whole weeks as the first day, or lies before it. */
function beginLater({ origOptions: rule, options }: RRule, formerDay: ZonedDateTime, days: number): string {
  const { dtstart, until, interval, wkst } = options;
  const began = dtstart.toISOString().slice(0, 10) < toCalendarDate(formerDay).toString();
  // A series that began earlier keeps its first days, and every second week it comes in the week of the new date.
  const weeks = Math.floor((((weekdayOf(formerDay) - wkst + 7) % 7) + days) / 7);
  const distance = began && (interval > 1 || days > 0) ? weeks * 7 : days;
  const begin = new Date(dtstart.getTime() + distance * DAY_MS);
  const findFirstDay = (date: Date) =>
    Math.floor(Number(new RRule({ ...rule, until: null, dtstart: date }).after(date, true)) / DAY_MS);
  const weeksLater = Math.ceil((findFirstDay(begin) - findFirstDay(dtstart)) / 7);
  const end = until && new Date(until.getTime() + weeksLater * 7 * DAY_MS);
  return new RRule({ ...rule, dtstart: begin, ...(end && { until: end }) }).toString();
}

/** 0 for Monday, as rules count them. */
const weekdayOf = (day: ZonedDateTime) => getDayOfWeek(day, "en-US", "mon");

/** Months differ in length: two days after the 30th is the 1st or the 2nd. */
const followsOtherDay = ({ freq, byweekday }: Partial<Options>, dtstart: Date, { day }: ZonedDateTime) =>
  freq === RRule.MONTHLY && !byweekday && dtstart.getUTCDate() !== day;

function moveWeekdays({ byweekday, interval = 1, wkst }: Partial<Options>, days: number, day: ZonedDateTime) {
  if (!Array.isArray(byweekday)) return undefined;
  const move = (weekday: number) => (((weekday + days) % 7) + 7) % 7;
  const weekdays = byweekday.flatMap((entry) => (entry instanceof Weekday ? entry : []));
  const isMonthly = weekdays.some(({ n }) => n);
  const moved = weekdays.map(
    ({ weekday }) => new Weekday(move(weekday), isMonthly ? positionInMonth(day) : undefined),
  );
  // Every second week, days stay together that stood in one week.
  const staysTogether = interval > 1 && moved.length > 1;
  const firstDay = wkst instanceof Weekday ? wkst.weekday : 0;
  return { byweekday: moved, ...(staysTogether && { wkst: move(firstDay) }) };
}
