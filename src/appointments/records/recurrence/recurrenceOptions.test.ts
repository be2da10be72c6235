import { parseDate, parseZonedDateTime } from "@internationalized/date";
import { expect, test } from "vitest";
import { changeRecurrenceRule, keepSeriesEnd, readCustomRecurrenceRule } from "./recurrenceOptions.ts";

const ruleOf = (parts: string) => `DTSTART:20270301T090000Z\nRRULE:FREQ=${parts}`;

/** In the dialog that was opened on a later day of the series. */
function change(rule: string, changes: Partial<ReturnType<typeof readCustomRecurrenceRule>>) {
  const dtStart = parseZonedDateTime("2027-03-15T09:00[Asia/Kuala_Lumpur]");
  const values = { ...readCustomRecurrenceRule(rule), dtStart, ...changes };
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
  const moved = ruleOf("MONTHLY;UNTIL=20270315T235959Z");
  expect(keepSeriesEnd(moved, ruleOf(rule).replace("0301T", "0201T"))).toBe(ruleOf(expected));
});
