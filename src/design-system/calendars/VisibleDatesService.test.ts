/*
 * Checks the dates on which calendars are built: the texts of VisibleDatesService for day, week
 * and month, and the rows that getWeekDates lays out for a locale. Most expected texts include the
 * offset, so that the right day at the wrong midnight fails too. One test sets a false clock,
 * which is taken away after each test.
 */
import { parseDate, parseZonedDateTime } from "@internationalized/date";
import { afterEach, expect, test, vi } from "vitest";
import { getWeekDates } from "./getWeekDates.ts";
import { VisibleDatesService } from "./VisibleDatesService.ts";
import { withWeekStartLocale } from "./withWeekStartLocale.ts";

/**
 * At this moment it is 18:00 on Saturday 6 January in Honolulu, so the same time belongs to an
 * earlier week there.
 */
const SUNDAY_NOON = parseZonedDateTime("2024-01-07T12:00+08:00[Asia/Kuala_Lumpur]");

afterEach(() => vi.useRealTimers());

test("what a calendar shows begins at midnight of the business's zone, whatever zone a time comes from", () => {
  const { calculateVisibleDates } = VisibleDatesService;
  // With weeks from Monday a Sunday is the last day, so its week begins six days before, on 1
  // January.
  expect(calculateVisibleDates({ referenceDate: SUNDAY_NOON, weekStartsAt: 1 })).toEqual({
    day: "2024-01-07T00:00:00+08:00[Asia/Kuala_Lumpur]",
    firstDayOfWeek: "2024-01-01T00:00:00+08:00[Asia/Kuala_Lumpur]",
    firstDayOfMonth: "2024-01-01T00:00:00+08:00[Asia/Kuala_Lumpur]",
  });
  const dayIn = (timeZone: string) =>
    calculateVisibleDates({ referenceDate: SUNDAY_NOON, timeZone }).firstDayOfWeek;
  expect(dayIn("Asia/Kuala_Lumpur")).toContain("2024-01-07T00:00:00+08:00");
  expect(dayIn("Pacific/Honolulu")).toBe("2023-12-31T00:00:00-10:00[Pacific/Honolulu]");
});

test("after a change of the week start the calendar goes to the week of today", () => {
  // 17:00 UTC on the 18th is 01:00 on the 19th at +08:00. The week of that Sunday begins on the
  // 13th when weeks start on Monday, and on the 19th itself when they start on Sunday. In UTC it
  // is still the 18th.
  vi.useFakeTimers({ now: Date.parse("2024-05-18T17:00Z") }); // a Sunday in Kuala Lumpur
  const { recalculateAfterWeekStartChange, calculateTodayVisibleDates } = VisibleDatesService;
  expect(recalculateAfterWeekStartChange({ newWeekStartsAt: 1 })).toContain("2024-05-13T00:00:00+08:00");
  expect(recalculateAfterWeekStartChange({ newWeekStartsAt: 0 })).toContain("2024-05-19T00:00:00+08:00");
  expect(calculateTodayVisibleDates({ timeZone: "UTC" }).day).toBe("2024-05-18T00:00:00+00:00[UTC]");
});

test("the days of a week are seven midnights, also where a clock goes forward among them", () => {
  const week = VisibleDatesService.generateWeekDays(
    "2024-03-31T00:00:00+00:00[Europe/London]",
    "Europe/London",
  );
  // The slice keeps month, day, time and the hours of the offset. London's clocks go forward
  // during 31 March, so steps of 24 hours would arrive at 01:00 on the days after it.
  expect(week.map((day) => day.toString().slice(5, 22))).toEqual([
    "03-31T00:00:00+00",
    ...["01", "02", "03", "04", "05", "06"].map((day) => `04-${day}T00:00:00+01`),
  ]);
});

// 1 September 2024 is a Sunday, so other week starts reach back into August. The second case
// replaces a week start that the locale already has, and 9, which is no day, falls back to Sunday.
test.each([
  ["en", 1, "2024-08-26"],
  ["zh-CN-u-fw-sat", 0, "2024-09-01"],
  ["ms-MY", 6, "2024-08-31"],
  ["en", 9, "2024-09-01"],
])("in %s with weeks from day %d, September 2024 begins with %s", (language, weekStart, first) => {
  const locale = withWeekStartLocale(language, weekStart);
  const [row1, row2] = [0, 1].map((row) => getWeekDates(row, parseDate("2024-09-01"), locale));
  expect(row1?.map(String)[0]).toBe(first);
  expect(row2?.[0]).toEqual(row1?.[6]?.add({ days: 1 }));
});
