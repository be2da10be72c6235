/*
 * Pins the days and seconds that report ranges cover in the business's zone, and the length at
 * which a report becomes long. Each test sets the clock, builds a range and turns it into a
 * window.
 */
import { afterEach, expect, test, vi } from "vitest";
import { type DateRangeValue, resolveRelativeRange } from "../../design-system/dates/DateRangeValue.ts";
import { createDefaultRange, getReportWindow, isLongPeriod, type ReportDateRange } from "./reportPeriod.ts";

const KL = "Asia/Kuala_Lumpur";

/**
 * Timers stay real; what is faked is the date.
 */
const setClock = (moment: string) => vi.useFakeTimers({ now: new Date(moment), toFake: ["Date"] });
afterEach(() => vi.useRealTimers());

const writeWindow = (range: ReportDateRange) => {
  const { fromDateTime, toDateTime } = getReportWindow(range);
  // The Swedish locale writes "2026-03-31 00:00:00".
  const write = (time: number) => new Date(time * 1000).toLocaleString("sv", { timeZone: KL });
  return `${write(fromDateTime)} to ${write(toDateTime)}`;
};

test.each([
  ["today", "2026-03-31 00:00:00 to 2026-03-31 23:59:59"],
  ["this-month", "2026-03-01 00:00:00 to 2026-03-31 23:59:59"],
  ["past-month", "2026-02-28 00:00:00 to 2026-03-31 23:59:59"],
] as const)("a report that opens on %s covers the business's days %s", (name, window) => {
  // In UTC this is still 30 March, 16:30, so a day taken from UTC would be wrong.
  setClock("2026-03-31T00:30+08:00");
  expect(writeWindow(createDefaultRange(name, KL))).toBe(window);
});

test.each([
  ["yesterday", "2026-03-30 00:00:00 to 2026-03-30 23:59:59"],
  ["last_month", "2026-02-01 00:00:00 to 2026-02-28 23:59:59"],
] as const)("the preset %s ends with its own last day", (name, window) => {
  setClock("2026-03-31T00:30+08:00");
  expect(writeWindow(resolveRelativeRange(name, KL))).toBe(window);
});

test("60 days are asked for at once, 61 by a job", () => {
  setClock("2026-03-31T00:30+08:00");
  const today = createDefaultRange("today", KL);
  const isLong = (days: number) => {
    // The end day counts too, so 60 days start 59 days earlier.
    const range: DateRangeValue = { ...today, start: today.start.subtract({ days: days - 1 }) };
    return isLongPeriod(getReportWindow(range));
  };
  // 60 days span 5,183,999 seconds, one less than the limit of 5,184,000.
  expect([60, 61].map(isLong)).toEqual([false, true]);
});
