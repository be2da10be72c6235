/*
 * Checks how ranges are worked out from a fixed today, and how they convert between relative and
 * absolute. The difference to watch is the end: a relative range ends at 00:00 of the following
 * day, one from the calendar on its last day.
 */
import { parseZonedDateTime, toCalendarDate } from "@internationalized/date";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import {
  customRelativeRange,
  type DateRangeValue,
  findLastDay,
  type RelativeRangeKey,
  resolveRelativeRange,
} from "./DateRangeValue.ts";
import { switchRangeType } from "./switchRangeType.ts";

const ZONE = "Asia/Kuala_Lumpur";

// Still the 7th in London, and in most of the world.
beforeEach(() => vi.useFakeTimers({ now: Date.parse("2024-05-08T00:30+08:00") }));
afterEach(() => vi.useRealTimers());

/**
 * Goes through `findLastDay`, so both kinds of range can be compared by the days they cover.
 */
const daysOf = (range: DateRangeValue) => [toCalendarDate(range.start), findLastDay(range)].map(String);

test.each<[Exclude<RelativeRangeKey, "custom">, first: string, last: string]>([
  ["today", "2024-05-08", "2024-05-08"],
  ["yesterday", "2024-05-07", "2024-05-07"],
  ["this_month", "2024-05-01", "2024-05-31"],
  ["last_month", "2024-04-01", "2024-04-30"],
])("%s is %s to %s, also on the calendar, and back again", (key, first, last) => {
  const range = resolveRelativeRange(key, ZONE);
  expect(daysOf(range)).toEqual([first, last]);
  const absolute = switchRangeType(range, "absolute", ZONE);
  expect(daysOf(absolute)).toEqual([first, last]);
  // Midnight of the last day itself. For "today" this is the 8th, where the relative range ended
  // on the 9th.
  expect(absolute.end.toString()).toBe(`${last}T00:00:00+08:00[${ZONE}]`);
  expect(switchRangeType(absolute, "relative", ZONE)).toEqual(range);
});

test("seven days back hold today and the seven whole days before it", () => {
  const range = customRelativeRange(7, "day", ZONE);
  expect(range).toMatchObject({ key: "custom_7_day", presetKey: "custom", periodScope: "past" });
  expect([range.start, range.end].map(String)).toEqual([
    `2024-05-01T00:00:00+08:00[${ZONE}]`,
    `2024-05-09T00:00:00+08:00[${ZONE}]`,
  ]);
  // February has no 31st, so a month back from 31 March lands on the 29th, its last day in 2024.
  vi.setSystemTime(Date.parse("2024-03-31T12:00+08:00"));
  expect(daysOf(customRelativeRange(1, "month", ZONE))).toEqual(["2024-02-29", "2024-03-31"]);
});

test("days from a calendar keep their last one when they become relative without a preset", () => {
  // The end is 00:00 of 31 May. Carried over unchanged into a relative range, it would make
  // `findLastDay` answer 30 May.
  const at = (day: string) => parseZonedDateTime(`${day}T00:00[${ZONE}]`);
  const range: DateRangeValue = { type: "absolute", start: at("2024-05-01"), end: at("2024-05-31") };
  expect(daysOf(switchRangeType(range, "relative", ZONE))).toEqual(["2024-05-01", "2024-05-31"]);
});
