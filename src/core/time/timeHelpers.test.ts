/*
 * Tries the helpers for ranges, calendar days, durations and texts with values whose results can
 * be worked out by hand. Many cases sit on an edge: ranges that touch, days of 23 or 25 hours, an
 * instant whose date differs between two zones. Helpers that depend on the present get a faked
 * clock, which is put back after each test so that it cannot leak into the next.
 */
import { CalendarDate } from "@internationalized/date";
import { afterEach, expect, test, vi } from "vitest";
import {
  dateStrEndTimestamp,
  dateStrStartTimestamp,
  setDateFromDateStr,
  timestampToCalendarDate,
} from "./calendarDates.ts";
import { isSameDayInZone, rangesOverlap } from "./compareTimes.ts";
import {
  addDuration,
  formatDurationText,
  nonZeroDurationOr,
  parseDuration,
  sumDurationParts,
  sumDurationStrings,
} from "./durations.ts";
import { formatDistanceFromNow, formatTimestamp, formatUtcOffsetLabel } from "./timeTexts.ts";
import { timestampToZonedDateTime } from "./timeValues.ts";

const KL = "Asia/Kuala_Lumpur";

const seconds = (text: string) => Date.parse(text) / 1000;

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// Hours since 1970. For [10, 11] and [11, 11] the strict comparison fails, as 11 is not greater
// than 11, but the first range encloses the second and so they overlap. The last row turns this
// round: an empty first range at the end of the second is not enclosing it.
test.each([
  [[10, 11], [11, 12], false],
  [[11, 12], [10, 11], false],
  [[10, 12], [11, 13], true],
  [[10, 13], [11, 12], true],
  [[11, 12], [10, 13], true],
  [[10, 11], [11, 11], true],
  [[10, 11], [10, 10], true],
  [[11, 11], [10, 11], false],
] as const)("%j overlaps %j: %s", (first, second, expected) => {
  // Starts go in as seconds and ends as Dates, so both ways of finding an instant are compared
  // with each other.
  const toTimes = ([start, end]: readonly [number, number]) =>
    [start * 3600, new Date(end * 3_600_000)] as const;
  expect(rangesOverlap(toTimes(first), toTimes(second), KL)).toBe(expected);
});

test.each([
  ["2024-02-29", KL, 24],
  ["2024-03-31", "Europe/London", 23],
  ["2024-11-03", "America/New_York", 25],
])("%s in %s lasts %d hours", (dateStr, timeZone, hours) => {
  const start = dateStrStartTimestamp({ dateStr, timeZone });
  // The end is the last whole second of the day, 23:59:59, so one more second reaches the next
  // midnight. A day on which the clocks go forward has 23 hours, one on which they go back has 25.
  expect(dateStrEndTimestamp({ dateStr, timeZone }) + 1 - start).toBe(hours * 3600);
  expect(timestampToCalendarDate({ timestamp: start, timeZone }).toString()).toBe(dateStr);
});

test("a calendar's day is a day of the zone, today where no time is known", () => {
  // 16:30Z is already 00:30 on the 16th in Kuala Lumpur, while UTC still has the 15th.
  vi.useFakeTimers({ now: Date.parse("2024-05-15T16:30Z") });
  expect(timestampToCalendarDate({ timestamp: 0 }).toString()).toBe("2024-05-16");
  expect(timestampToCalendarDate({ timeZone: "UTC" }).toString()).toBe("2024-05-15");
  expect(isSameDayInZone(new CalendarDate(2024, 5, 16), seconds("2024-05-15T16:30Z"), KL)).toBe(true);
  // NaN is neither missing nor 0, so it does not turn into today but fails in the conversion.
  expect(() => timestampToCalendarDate({ timestamp: Number.NaN })).toThrow("Invalid timestamp: NaN");
  expect(() => dateStrStartTimestamp({ dateStr: "2024-02-30", timeZone: KL })).toThrow();
});

test("clock times stay when days are added or set across a change of the clocks", () => {
  const newYork = "America/New_York";
  // 18:00 at UTC-5 is 23:00Z. New York's clocks go forward that night, so 18:00 on the next day,
  // and in July, is 22:00Z.
  const evening = seconds("2024-03-09T18:00-05:00");
  expect(addDuration(evening, { days: 1 }, newYork).toAbsoluteString()).toBe("2024-03-10T22:00:00.000Z");
  const zonedDateTime = timestampToZonedDateTime(evening, newYork);
  const moved = setDateFromDateStr({ dateStr: "2024-07-31", zonedDateTime });
  expect(moved.toAbsoluteString()).toBe("2024-07-31T22:00:00.000Z");
});

test("durations are read, added up and written back", () => {
  expect([parseDuration("never"), parseDuration("60")]).toEqual([{}, {}]);
  // The minutes add up to 90 and stay minutes; the empty text and "custom" count for nothing.
  expect(sumDurationStrings(["PT45M", "", "custom", "PT1H45M", "P1D"])).toBe("P1DT1H90M");
  expect([sumDurationStrings([]), sumDurationParts([])]).toEqual(["PT0S", {}]);
  const orAnHour = ["PT0M", "", "never", "PT5M"].map((text) => nonZeroDurationOr(text, { hours: 1 }));
  expect(orAnHour).toEqual(["PT1H", "", "never", "PT5M"]);
});

test.each([
  ["PT1H30M", "1 hour 30 minutes"],
  ["", ""],
  ["never", "<None>"],
  ["custom", "<Custom>"],
  ["an hour", "-"],
])("the duration %j is shown as %j", (duration, text) => {
  // The angle brackets show which words came through the translator and which from the formatter.
  expect(formatDurationText({ duration, t: (key) => `<${key}>` })).toBe(text);
});

test("a caller has its own word for never, and each language its own units", () => {
  const t = (key: string) => key;
  expect(formatDurationText({ duration: "never", t, i18n: { none: "Always" } })).toBe("Always");
  expect(formatDurationText({ duration: "PT2H", t, locale: "ms-MY" })).toBe("2 jam");
});

test("instants are written with their zone and language, or as nothing", () => {
  // Three days after the instant below, which is what the distance is measured against.
  vi.useFakeTimers({ now: Date.parse("2024-01-10T00:00Z") });
  const timestamp = seconds("2024-01-07T00:00Z");
  expect(formatTimestamp({ timestamp, timeZone: KL, format: "FRIENDLY_DATE_TIME", locale: "en" })).toBe(
    "January 7, 2024, 8:00 am",
  );
  expect(formatTimestamp({ timestamp: 0, timeZone: KL })).toBe("-");
  expect(formatDistanceFromNow({ timestamp })).toBe("3 days");
  // A time before 1970 gets the fallback here, although formatTime of the provider would write it.
  expect(formatDistanceFromNow({ timestamp: -1, fallback: "never" })).toBe("never");
  // New York and Newfoundland appear with their winter offsets; Kolkata and Newfoundland show that
  // half hours are kept on both sides of UTC.
  const labels = [KL, "UTC", "America/New_York", "Asia/Kolkata", "Canada/Newfoundland"].map(
    formatUtcOffsetLabel,
  );
  expect(labels).toEqual(["UTC +8:00", "UTC 0:00", "UTC -5:00", "UTC +5:30", "UTC -3:30"]);
});
