import i18next from "i18next";
import { RRule } from "rrule";
import { parseRecurrenceRule } from "../../../core/time/recurrenceRules.ts";
import { hasRecurrenceRule } from "../../../core/time/recurrenceTimes.ts";

const DAYS = ["Sunday", "Monday", "Tuesday", "Wednesday", "Thursday", "Friday", "Saturday"] as const;

const MONTHS = [
  "January",
  "February",
  "March",
  "April",
  "May",
  "June",
  "July",
  "August",
  "September",
  "October",
  "November",
  "December",
] as const;

const WORDS = [
  "and",
  "at",
  "day",
  "days",
  "every",
  "for",
  "hour",
  "hours",
  "in",
  "last",
  "minute",
  "minutes",
  "month",
  "months",
  "nd",
  "on",
  "on the",
  "or",
  "rd",
  "st",
  "th",
  "time",
  "times",
  "until",
  "week",
  "weekday",
  "weekdays",
  "weeks",
  "year",
  "years",
] as const;

/** In words, as "every week on Monday". A rule that cannot be read is a "Custom" one. */
export function formatRrule(rrule: string | null | undefined): string {
  if (!hasRecurrenceRule(rrule)) return i18next.t("DoesNotRepeat");
  const language = {
    dayNames: DAYS.map((day) => i18next.t(day)),
    monthNames: MONTHS.map((month) => i18next.t(month)),
    tokens: {},
  };
  try {
    const rule = parseRecurrenceRule(rrule);
    const { interval = 1, byweekday } = rule?.options ?? {};
    // All seven would be "every 2 weeks days". As numbers, they are listed.
    const isListed = interval > 1 && byweekday?.length === DAYS.length;
    const shown = isListed ? new RRule({ ...rule?.origOptions, byweekday }) : rule;
    const text = shown?.toText(translateWord, language);
    // Chinese has no spaces between its words.
    return (
      text?.replace(/(\p{Script=Han}) (?=[\p{Script=Han}\d])|(\d) (?=\p{Script=Han})/gu, "$1$2") ??
      i18next.t("Custom")
    );
  } catch {
    return i18next.t("Custom");
  }
}

function translateWord(english: unknown): string {
  const word = WORDS.find((known) => known === english);
  return word ? i18next.t(`rrule_${word}`) : String(english);
}
