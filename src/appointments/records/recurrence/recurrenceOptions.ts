// The rules that the picker builds. Their parts are written in the order in which they are given here.
import { type CalendarDate, getDayOfWeek, type ZonedDateTime } from "@internationalized/date";
import i18next from "i18next";
import { RRule } from "rrule";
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
}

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
  const { frequency, interval, endType, until, dtStart } = values;
  const byweekday = listRepeatedWeekdays(values);
  const lastDay = endType === RECURRENCE_END_TYPE.DATE && until;
  return new RRule({
    dtstart: zonedPartsToUtcDate(dtStart),
    freq: FREQUENCIES[frequency],
    interval,
    ...(lastDay && { until: new Date(`${lastDay.toString()}T23:59:59Z`) }),
    ...(byweekday.length > 0 && { byweekday }),
  }).toString();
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
