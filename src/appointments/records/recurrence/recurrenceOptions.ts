// The rules that the picker builds. Their parts are written in the order in which they are given here.
import { type CalendarDate, getDayOfWeek, parseDate, type ZonedDateTime } from "@internationalized/date";
import i18next from "i18next";
import { type Options, RRule } from "rrule";
import { parseRecurrenceRule } from "../../../core/time/recurrenceRules.ts";
import { hasRecurrenceRule, zonedPartsToUtcDate } from "../../../core/time/recurrenceTimes.ts";
import { timestampToZonedDateTime } from "../../../core/time/timeValues.ts";
import { formatRrule } from "./formatRrule.ts";

export const NO_REPETITION = "none";
/** The option that opens the dialog; never a value. */
export const CUSTOM_REPETITION = "CUSTOM";

export const RECURRENCE_FREQUENCY = { DAY: "DAY", WEEK: "WEEK", MONTH: "MONTH", YEAR: "YEAR" } as const;
export type RECURRENCE_FREQUENCY = keyof typeof RECURRENCE_FREQUENCY;

export const RECURRENCE_END_TYPE = { NEVER: "NEVER", DATE: "DATE" } as const;
export type RECURRENCE_END_TYPE = keyof typeof RECURRENCE_END_TYPE;

export const WEEKDAY_KEY = ["Su", "Mo", "Tu", "We", "Th", "Fr", "Sa"] as const;
export type WEEKDAY_KEY = (typeof WEEKDAY_KEY)[number];

export interface CustomRecurrenceRuleFormValues {
  frequency: RECURRENCE_FREQUENCY;
  interval: number;
  endType: RECURRENCE_END_TYPE;
  until?: CalendarDate | null;
  recurringMonthDayType: "byMonthDay" | "setPos";
  dtStart: ZonedDateTime;
  byweekday: Partial<Record<WEEKDAY_KEY, boolean>>;
  /** On the person's calendar, from 0, which is Sunday. */
  weekStartsAt: number;
  /** Where the weeks of the rule have begun so far. It counts before the calendar. */
  wkst?: Options["wkst"];
}

const NEW_RULE: Omit<CustomRecurrenceRuleFormValues, "dtStart" | "weekStartsAt"> = {
  frequency: RECURRENCE_FREQUENCY.MONTH,
  interval: 1,
  endType: RECURRENCE_END_TYPE.NEVER,
  recurringMonthDayType: "byMonthDay",
  byweekday: {},
};

const FREQUENCIES = { DAY: RRule.DAILY, WEEK: RRule.WEEKLY, MONTH: RRule.MONTHLY, YEAR: RRule.YEARLY };
const WEEKDAYS = [RRule.SU, RRule.MO, RRule.TU, RRule.WE, RRule.TH, RRule.FR, RRule.SA];

export function getRecurrencePresetOptions(event: {
  startTime: number;
  timeZone: string;
  currentRrule?: string;
}) {
  const start = timestampToZonedDateTime(event.startTime, event.timeZone);
  const presets = [
    { freq: RRule.DAILY },
    { freq: RRule.WEEKLY, byweekday: weekdayOf(start) },
    { freq: RRule.MONTHLY, bymonthday: start.day },
    { freq: RRule.YEARLY, bymonth: start.month, bymonthday: start.day },
  ].map((parts) => new RRule({ dtstart: zonedPartsToUtcDate(start), ...parts, interval: 1 }).toString());
  const { currentRrule } = event;
  // The current one takes the place of a preset that says the same: it may have begun on an earlier day.
  const rules = [...presets, ...(hasRecurrenceRule(currentRrule) ? [currentRrule] : [])];
  const byLabel = new Map(rules.map((value) => [formatRrule(value), value]));
  return [
    { label: i18next.t("DoNotRepeat"), value: NO_REPETITION },
    { label: i18next.t("Custom"), value: CUSTOM_REPETITION, iconName: "edit" as const },
    ...[...byLabel].map(([label, value]) => ({ label, value })),
  ];
}

export function buildCustomRecurrenceRule(values: CustomRecurrenceRuleFormValues): string {
  const { frequency, interval, dtStart, weekStartsAt, wkst } = values;
  const byweekday = listRepeatedWeekdays(values);
  const until = findEnd(values);
  // Every second week, it says which days stand in one.
  const skipsWeeks = frequency === RECURRENCE_FREQUENCY.WEEK && interval > 1;
  const weekStart = wkst ?? (byweekday.length > 1 ? WEEKDAYS[weekStartsAt] : null);
  return new RRule({
    dtstart: zonedPartsToUtcDate(dtStart),
    freq: FREQUENCIES[frequency],
    interval,
    ...(until && { until }),
    ...(byweekday.length > 0 && { byweekday }),
    ...(skipsWeeks && { wkst: weekStart }),
  }).toString();
}

const findEnd = ({ endType, until }: CustomRecurrenceRuleFormValues) =>
  endType === RECURRENCE_END_TYPE.DATE && until ? new Date(`${until.toString()}T23:59:59Z`) : null;

/** A rule as the dialog shows it. */
export function readCustomRecurrenceRule(rrule: string | undefined): typeof NEW_RULE {
  const rule = parseRecurrenceRule(rrule);
  if (!rule) return NEW_RULE;
  const { freq, interval, byweekday, bynweekday, until, count, wkst } = rule.options;
  // Other programs count the times.
  const lastDay = until ?? (count && rule.before(LATEST_END));
  return {
    frequency: Object.values(RECURRENCE_FREQUENCY).find((key) => FREQUENCIES[key] === freq) ?? "MONTH",
    interval,
    endType: lastDay ? RECURRENCE_END_TYPE.DATE : RECURRENCE_END_TYPE.NEVER,
    until: lastDay ? parseDate(lastDay.toISOString().slice(0, 10)) : null,
    recurringMonthDayType: bynweekday?.length ? "setPos" : "byMonthDay",
    byweekday: Object.fromEntries(
      WEEKDAY_KEY.map((key, index) => [key, byweekday?.includes((index + 6) % 7)]),
    ),
    ...(interval > 1 && byweekday?.length > 1 && { wkst }),
  };
}

const LATEST_END = new Date("2100-01-01");

/** Unless more than the end was changed in the dialog, the rest stays, also what the dialog cannot show. */
export function changeRecurrenceRule(
  current: string | undefined,
  values: CustomRecurrenceRuleFormValues,
  adaptRule: (chosen: string) => string,
): string {
  const shown = { ...values, ...readCustomRecurrenceRule(current) };
  const { endType, until } = values;
  const built = buildCustomRecurrenceRule(values);
  const isSameSeries = buildCustomRecurrenceRule({ ...shown, endType, until }) === built;
  if (!current || !parseRecurrenceRule(current) || !isSameSeries) return adaptRule(built);
  return buildCustomRecurrenceRule(shown) === built ? current : endSeries(current, findEnd(values));
}

/** A new series was given its last day. That stays when its first one moves, unless no day would be left. */
export function keepSeriesEnd(moved: string, rrule: string): string {
  const until = parseRecurrenceRule(rrule)?.origOptions.until;
  const kept = until ? endSeries(moved, until) : moved;
  return hasAnyDay(kept) ? kept : moved;
}

/** On Mondays, from a Wednesday until that Friday, there is none. */
export const hasAnyDay = (rrule: string): boolean => Boolean(parseRecurrenceRule(rrule)?.after(new Date(0)));

function endSeries(rrule: string, until: Date | null): string {
  const rule = parseRecurrenceRule(rrule);
  return rule ? new RRule({ ...rule.origOptions, count: null, until }).toString() : rrule;
}

/** 1 for the first seven days of a month, 2 for the next seven, and so on. */
export const positionInMonth = ({ day }: { day: number }): number => Math.floor((day - 1) / 7) + 1;

function listRepeatedWeekdays(values: CustomRecurrenceRuleFormValues) {
  const { frequency, byweekday, recurringMonthDayType, dtStart } = values;
  if (frequency === RECURRENCE_FREQUENCY.WEEK) {
    return WEEKDAY_KEY.flatMap((key, index) => (byweekday[key] && WEEKDAYS[index]) || []);
  }
  const isByPosition = frequency === RECURRENCE_FREQUENCY.MONTH && recurringMonthDayType === "setPos";
  return isByPosition ? [weekdayOf(dtStart).nth(positionInMonth(dtStart))] : [];
}

const weekdayOf = (date: ZonedDateTime) => WEEKDAYS[getDayOfWeek(date, "en-US")] ?? RRule.SU;
