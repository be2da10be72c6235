import { expect, test } from "vitest";
import { getRecurrenceOccurrences } from "../../../core/time/recurrenceRules.ts";
import { continueSeries } from "./continueSeries.ts";

/** Every Monday since 7 December 2026. The day that is open is Monday, 11 January. */
const MONDAYS = "DTSTART:20261207T090000Z\nRRULE:FREQ=WEEKLY;BYDAY=MO";

const listDays = (rule: string) =>
  getRecurrenceOccurrences(rule, new Date("2026-01-01"), new Date("2027-02-09")).map((day) =>
    day.toISOString().slice(2, 10),
  );

test.each([
  [
    "every week until a day",
    "WEEKLY;INTERVAL=1;UNTIL=20270125T235959Z;BYDAY=MO",
    ["26-12-07", "26-12-14", "26-12-21", "26-12-28", "27-01-04", "27-01-11", "27-01-18", "27-01-25"],
  ],
  ["every second week", "WEEKLY;INTERVAL=2", ["26-12-14", "26-12-28", "27-01-11", "27-01-25", "27-02-08"]],
  [
    "every second week on two days, of which the open one is none any more,",
    "WEEKLY;INTERVAL=2;BYDAY=TU,SU;UNTIL=20270112T235959Z",
    ["26-12-15", "26-12-20", "26-12-29", "27-01-03", "27-01-12"],
  ],
  [
    "every tenth day",
    "DAILY;INTERVAL=10",
    ["26-12-12", "26-12-22", "27-01-01", "27-01-11", "27-01-21", "27-01-31"],
  ],
  ["a month's day", "MONTHLY;INTERVAL=1", ["26-12-11", "27-01-11"]],
  ["a month's second Monday", "MONTHLY;INTERVAL=1;BYDAY=+2MO", ["26-12-14", "27-01-11", "27-02-08"]],
  ["a year's day", "YEARLY;INTERVAL=1", ["27-01-11"]],
])("%s reaches back to the first day of the series", (_, rule, days) => {
  const chosen = `DTSTART:20270111T090000Z\nRRULE:FREQ=${rule}`;
  const continued = continueSeries(chosen, MONDAYS);
  expect(continued).toContain("T090000Z\n");
  expect(listDays(continued)).toEqual(days);
});

test("the last day of a month stays that in the months which have it", () => {
  const monthly = "DTSTART:20261031T090000Z\nRRULE:FREQ=MONTHLY;INTERVAL=1";
  const daily = "DTSTART:20260801T090000Z\nRRULE:FREQ=DAILY";
  expect(listDays(continueSeries(monthly, daily)).slice(0, 3)).toEqual(["26-08-31", "26-10-31", "26-12-31"]);
});

test("an event that did not repeat keeps its own day beside the chosen ones", () => {
  const chosen = "DTSTART:20270111T090000Z\nRRULE:FREQ=WEEKLY;BYDAY=WE";
  for (const former of [undefined, "none"]) {
    expect(listDays(continueSeries(chosen, former)).slice(0, 3)).toEqual([
      "27-01-11",
      "27-01-13",
      "27-01-18",
    ]);
  }
});

test("a series does not come to the day on which it only began", () => {
  const [former, chosen] = ["MO", "MO,FR"].map(
    (days) => `DTSTART:20261230T090000Z\nRRULE:FREQ=WEEKLY;INTERVAL=2;BYDAY=${days}`,
  );
  expect(listDays(continueSeries(String(chosen), former)).slice(0, 3)).toEqual([
    "27-01-01",
    "27-01-11",
    "27-01-15",
  ]);
});

test("no repetition, and the same one, stay as they are", () => {
  for (const chosen of ["none", MONDAYS]) expect(continueSeries(chosen, MONDAYS)).toBe(chosen);
});
