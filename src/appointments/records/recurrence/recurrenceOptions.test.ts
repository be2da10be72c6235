/*
 * Tests how the dialog for custom repetition reads a stored rule and writes it back. The main path
 * runs from readCustomRecurrenceRule through edited values to changeRecurrenceRule, which keeps
 * the stored text, replaces its end, or hands a newly built rule to a callback. Further cases
 * cover the end of a series whose first day moves, and which days share a week when every second
 * one is skipped.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import i18next from "i18next";
import { expect, test } from "vitest";
import app from "../../../../public/locales/en/app.json" with { type: "json" };
import { getRecurrenceOccurrences } from "../../../core/time/recurrenceRules.ts";
import { continueSeries } from "./continueSeries.ts";
import { formatRrule } from "./formatRrule.ts";
import {
  buildCustomRecurrenceRule,
  changeRecurrenceRule,
  keepSeriesEnd,
  readCustomRecurrenceRule,
} from "./recurrenceOptions.ts";

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

const ruleOf = (parts: string) => `DTSTART:20270301T090000Z\nRRULE:FREQ=${parts}`;

/** In the dialog that was opened on a later day of the series. */
function change(rule: string, changes: Partial<ReturnType<typeof readCustomRecurrenceRule>>) {
  const dtStart = parseZonedDateTime("2027-03-15T09:00[Asia/Kuala_Lumpur]");
  const values = { ...readCustomRecurrenceRule(rule), dtStart, weekStartsAt: 0, ...changes };
  // The prefix shows which way was taken: it is missing where the stored rule was kept or merely
  // given another end.
  return changeRecurrenceRule(rule, values, (built) => `built ${built}`);
}

test.each([
  ["every day", "DAILY;INTERVAL=1"],
  ["every second Monday, in weeks that begin on Sunday", "WEEKLY;INTERVAL=2;BYDAY=MO;WKST=SU"],
  ["a weekday that follows from the first day", "WEEKLY"],
  ["workdays", "DAILY;BYDAY=MO,TU,WE,TH,FR"],
  ["a month's last Friday", "MONTHLY;BYDAY=-1FR"],
  ["another day of the month than the one that is open", "MONTHLY;BYMONTHDAY=1"],
])("a later end leaves %s as it is", (_, parts) => {
  // The last Friday is the telling case: from 15 March the dialog would build the third Monday,
  // but it does so for the shown and the edited values alike. They count as the same series, and
  // -1FR survives.
  const [ended, extended] = ["28T235959Z", "30T235959Z"].map((day) => ruleOf(`${parts};UNTIL=202703${day}`));
  const until = parseDate("2027-03-30");
  expect(change(ruleOf(parts), { endType: "DATE", until })).toBe(extended);
  expect(change(ended ?? "", { until })).toBe(extended);
  expect(change(ended ?? "", { endType: "NEVER" })).toBe(ruleOf(parts));
  expect(change(ended ?? "", { interval: 3 })).toMatch(/^built DTSTART:20270315T.*INTERVAL=3/s);
});

test("a series of ten times shows its last day, and keeps its count until that is changed", () => {
  const rule = ruleOf("DAILY;COUNT=10");
  expect(readCustomRecurrenceRule(rule)).toMatchObject({ endType: "DATE", until: parseDate("2027-03-10") });
  expect(change(rule, {})).toBe(rule);
  // COUNT has to go when UNTIL comes: left in, ten times from 1 March would still end on the 10th.
  expect(change(rule, { until: parseDate("2027-03-30") })).toBe(ruleOf("DAILY;UNTIL=20270330T235959Z"));
});

test.each([
  [
    "stays while there is a day before it",
    "MONTHLY;UNTIL=20270630T235959Z",
    "MONTHLY;UNTIL=20270630T235959Z",
  ],
  [
    "goes along where no day would be left",
    "MONTHLY;UNTIL=20270215T235959Z",
    "MONTHLY;UNTIL=20270315T235959Z",
  ],
])("the end of a new series %s", (_, rule, expected) => {
  // The series went from 1 February to 1 March. An end on 15 February would leave it no day, so
  // the 15 March that it brings along stands.
  const moved = ruleOf("MONTHLY;UNTIL=20270315T235959Z");
  expect(keepSeriesEnd(moved, ruleOf(rule).replace("0301T", "0201T"))).toBe(ruleOf(expected));
});

const listDays = (rule: string) =>
  getRecurrenceOccurrences(rule, new Date(0), new Date("2027-01-31T12:00Z")).map((day) =>
    day.toISOString().slice(5, 10),
  );

test.each([
  [0, "2027-01-03", ["01-03", "01-09", "01-17", "01-23", "01-31"]],
  [1, "2027-01-04", ["01-04", "01-10", "01-18", "01-24"]],
])("every second week counts from day %i on, as the calendar does", (weekStartsAt, first, ends) => {
  const rule = buildCustomRecurrenceRule({
    ...readCustomRecurrenceRule(undefined),
    frequency: "WEEK",
    interval: 2,
    byweekday: { Su: true, Mo: true, Tu: true, We: true, Th: true, Fr: true, Sa: true },
    dtStart: parseZonedDateTime(`${first}T00:00[Europe/London]`),
    weekStartsAt,
  });
  // These indexes pick the first and the last day of a full week: 3 and 9 January, then 17 and 23.
  expect(listDays(rule).filter((_, index) => index % 7 === 0 || index % 7 === 6)).toEqual(ends);
  expect(formatRrule(rule)).toMatch(/^every 2 weeks on Sunday, Monday, .*, Saturday$/);
});

test.each([
  ["begin on Monday", "", ["01-10", "01-24"]],
  ["begin on Sunday", ";WKST=SU", ["01-17", "01-31"]],
])("a stored rule's weeks, which %s, stay when one of its days is unticked", (_, weekStart, days) => {
  // From Monday the 4th, a week that begins on Monday reaches Sunday the 10th. One that begins on
  // Sunday ends on the 9th, and the next that counts starts on the 17th.
  const rule = `DTSTART:20270104T090000Z\nRRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=SU,MO${weekStart}`;
  const shown = readCustomRecurrenceRule(rule);
  // Neither the open day nor the calendar's week start may change the result, as wkst was read
  // from the stored rule.
  for (const opened of ["04", "18"]) {
    for (const weekStartsAt of [0, 1]) {
      const dtStart = parseZonedDateTime(`2027-01-${opened}T09:00[Europe/London]`);
      const values = { ...shown, byweekday: { Su: true }, dtStart, weekStartsAt };
      expect(listDays(changeRecurrenceRule(rule, values, (built) => continueSeries(built, rule)))).toEqual(
        days,
      );
    }
  }
});
