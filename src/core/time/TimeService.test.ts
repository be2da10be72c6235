/*
 * Checks TimeService and writeInstant with fixed instants in named zones, so the results do not
 * depend on the zone of the machine. Instants are numbers of seconds here, while writeInstant
 * takes milliseconds, and the two small helpers convert between them. The cases lean towards days
 * on which clocks change, because a day is then not 24 hours long. Tests that need a "now" set a
 * fake clock, which is taken away after each test.
 */
import { TZDate } from "@date-fns/tz";
import { format } from "date-fns";
import { afterEach, expect, test, vi } from "vitest";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_FORMAT, DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { LOCAL_PATTERNS } from "./LOCAL_PATTERNS.ts";
import { TimeFormat } from "./TimeFormat.ts";
import { TimeService } from "./TimeService.ts";
import { writeInstant } from "./writeInstant.ts";

const KL = "Asia/Kuala_Lumpur";
const LONDON = "Europe/London";
const NEW_YORK = "America/New_York";

const seconds = (text: string) => Date.parse(text) / 1000;
/**
 * Leaves out the year and keeps the seconds, so that a boundary one second off is noticed.
 */
const show = (timestamp: number, timeZone: string) =>
  writeInstant(timestamp * 1000, timeZone, "MM-dd HH:mm:ss");

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

// The number 0 means that no time is known, but new Date(0) is a real instant and is written, with
// the offset of 07:30 that Kuala Lumpur had in 1970. The date-time in UTC is written in the zone
// asked for, not in its own.
test.each([
  [1_700_000_000, "2023-11-15T06:13+08:00"],
  [new Date(0), "1970-01-01T07:30+07:30"],
  [TimeService.toZonedDateTime(1_700_000_000, "UTC"), "2023-11-15T06:13+08:00"],
  [0, "-"],
  [-1, "-"],
  [Number.NaN, "-"],
  [new Date(Number.NaN), "-"],
  [null, "-"],
  [undefined, "-"],
])("%s is written as %s", (value, text) => {
  expect(TimeService.format(value, KL)).toBe(text);
});

test("an instant is written for its purpose, in the person's language, or in words", () => {
  vi.useFakeTimers({ now: 1_700_000_000_000 });
  // 1,700,000,000 is 06:13 on 15 November in Kuala Lumpur, so six hours later it is 12:13 there.
  const noon = 1_700_000_000 + 6 * 3600;
  const write = (options: Parameters<typeof TimeService.format>[2]) => TimeService.format(noon, KL, options);
  expect(write({ format: TimeFormat.DATE_ONLY, locale: "ms-MY" })).toBe("Rabu, 15 November 2023");
  expect(write({ format: TimeFormat.CUSTOM, customFormat: "h 'o''clock'" })).toBe("12 o'clock");
  expect(write({ format: TimeFormat.RELATIVE })).toBe("in about 6 hours");
  expect(write({ format: TimeFormat.RELATIVE, locale: "zh-CN" })).toBe("大约 6 小时内");
});

test("what cannot be written is a dash and a warning", () => {
  const warn = vi.spyOn(console, "warn").mockImplementation(() => {});
  expect(TimeService.format(1, "Asia/Nowhere")).toBe("-");
  // A lone "n" is no letter that date-fns knows, so the pattern is refused. Like the unknown zone
  // before it, this ends as a dash and one warning.
  expect(TimeService.format(1, KL, { format: TimeFormat.CUSTOM, customFormat: "yyyy n" })).toBe("-");
  expect(warn).toHaveBeenCalledTimes(2);
  expect(warn).toHaveBeenCalledWith("Time formatting error:", expect.any(Error));
});

/** The business counts its weeks, not the language. */
const WEEKS = { weekStartsOn: 0, firstWeekContainsDate: 1 } as const;

test("the kept writers write what date-fns writes, in every language and through changes of the clocks", () => {
  // In turn: midnight after a leap day in Kuala Lumpur, the moment clocks go on in New York, the
  // moment they go back in London, and a last day of December that already belongs to week 1 of
  // the next year.
  const instants = ["2024-02-29T16:00Z", "2024-03-10T07:00Z", "2024-10-27T01:00Z", "2024-12-31T12:00Z"];
  for (const [language, locale] of Object.entries(DATE_LOCALES)) {
    for (const [name, pattern] of Object.entries(DATE_FORMAT_PATTERNS)) {
      // The expected text uses the language's own pattern where there is one, while writeInstant
      // is handed the English pattern and has to find the other itself.
      const local = LOCAL_PATTERNS[language as LANGUAGE][pattern] ?? pattern;
      for (const zone of [KL, LONDON, NEW_YORK, "UTC"]) {
        for (const date of instants.map((text) => new TZDate(text, zone))) {
          const written = writeInstant(date.getTime(), zone, pattern, language as keyof typeof DATE_LOCALES);
          expect(written, `${name} ${language} ${zone}`).toBe(format(date, local, { locale, ...WEEKS }));
        }
      }
    }
  }
});

test("a table of 10,000 instants is written at once", () => {
  const pattern = DATE_FORMAT_PATTERNS[DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME];
  const times = [1, 2, 3, 4, 5].map(() => {
    const start = process.threadCpuUsage();
    // Steps of an hour and a second give each row another time of day and spread the rows over
    // some 417 days, so one remembered text cannot serve them all.
    for (let row = 0; row < 10_000; row++) writeInstant(1.7e12 + row * 3_601_000, KL, pattern);
    // Microseconds become milliseconds, so the limit below allows about 10 microseconds a row.
    return process.threadCpuUsage(start).user / 1000;
  });
  // The work of this thread alone: other programs may hold it up. The first runs are slow.
  expect(Math.min(...times)).toBeLessThan(100);
});

// After the zone come the start and end of the day, then the start and end of the month. An end is
// the last whole second, not the start of what follows.
test.each([
  ["2024-02-01T10:00+08:00", KL, "02-01 00:00:00", "02-01 23:59:59", "02-01 00:00:00", "02-29 23:59:59"],
  // 23 and 25 hours long.
  ["2024-03-31T12:00+01:00", LONDON, "03-31 00:00:00", "03-31 23:59:59", "03-01 00:00:00", "03-31 23:59:59"],
  [
    "2024-11-03T12:00-05:00",
    NEW_YORK,
    "11-03 00:00:00",
    "11-03 23:59:59",
    "11-01 00:00:00",
    "11-30 23:59:59",
  ],
  // Clocks go on at midnight: the day begins at one.
  ["2024-03-10T12:00-04:00", "Cuba", "03-10 01:00:00", "03-10 23:59:59", "03-01 00:00:00", "03-31 23:59:59"],
])("day and month of %s in %s", (text, zone, ...expected) => {
  // The functions are taken off the object, so they must work without "this".
  const { startOfDay, endOfDay, startOfMonth, endOfMonth } = TimeService;
  const boundaries = [startOfDay, endOfDay, startOfMonth, endOfMonth].map((find) =>
    find(seconds(text), zone),
  );
  expect(boundaries.map((boundary) => show(boundary, zone))).toEqual(expected);
});

// Here clocks go back from midnight to 23:00. The end is the last second of the second such hour,
// which makes the day 90,000 seconds long.
test("a day whose last hour comes twice is over after the second one", () => {
  const [start, end] = (["start", "end"] as const).map((side) =>
    TimeService.dayBoundary(seconds("2024-04-06T12:00-03:00"), "Chile/Continental", side),
  );
  expect((end ?? 0) + 1 - (start ?? 0)).toBe(25 * 3600);
});

// Days count from 0 for Sunday, which also holds when none is given. A week starting on Wednesday
// begins on that Wednesday itself; one starting on Monday reaches back six days from a Sunday.
test.each([
  ["2024-05-15", undefined, KL, "05-12 00:00:00", "05-18 23:59:59"], // a Wednesday
  ["2024-05-15", 3, KL, "05-15 00:00:00", "05-21 23:59:59"],
  ["2024-05-19", 1, KL, "05-13 00:00:00", "05-19 23:59:59"], // a Sunday
  ["2024-03-12", 0, NEW_YORK, "03-10 00:00:00", "03-16 23:59:59"], // the week in which clocks go on
])("the week of %s from day %s in %s", (day, weekStart, zone, start, end) => {
  // 14:00 UTC is 22:00 in Kuala Lumpur and 10:00 in New York, so the date is the same in both.
  const instant = seconds(`${day}T14:00Z`);
  expect(show(TimeService.weekBoundary(instant, zone, "start", weekStart), zone)).toBe(start);
  expect(show(TimeService.weekBoundary(instant, zone, "end", weekStart), zone)).toBe(end);
});

test("days are those of the zone, and a date-time keeps its own zone", () => {
  // In Kuala Lumpur these are 23:59 on 15 May and 00:01 on 16 May; in UTC both lie on 15 May.
  const [evening, night] = [seconds("2024-05-15T15:59Z"), seconds("2024-05-15T16:01Z")];
  expect(TimeService.isSameDay(evening, night, "UTC")).toBe(true);
  expect(TimeService.isSameDay(evening, night, KL)).toBe(false);
  // The zone of the date-time wins over the "UTC" passed along: the answer is midnight of 16 May
  // in Kuala Lumpur.
  expect(TimeService.startOfDay(TimeService.toZonedDateTime(night, KL), "UTC")).toBe(
    seconds("2024-05-15T16:00Z"),
  );
  vi.useFakeTimers({ now: night * 1000 });
  expect(TimeService.isToday(evening, KL)).toBe(false);
  expect(TimeService.isThisMonth(evening, KL)).toBe(true);
  // The current second itself is not past yet.
  expect([TimeService.isPast(night), TimeService.isPast(night - 1)]).toEqual([false, true]);
});

test("boundaries of no instant fail and say why; comparisons answer no", () => {
  expect(() => TimeService.startOfDay(Number.NaN, KL)).toThrow("Invalid timestamp: NaN");
  expect(() => TimeService.endOfWeek(new Date(Number.NaN), KL)).toThrow("Invalid Date object");
  expect(() => TimeService.toZonedDateTime(5, "Asia/Nowhere")).toThrow(
    /^Failed to convert timestamp 5 to ZonedDateTime: .*Asia\/Nowhere/,
  );
  expect(TimeService.isSameDay(Number.NaN, 5, KL)).toBe(false);
  const values = [0, Number.POSITIVE_INFINITY, new Date(Number.NaN), "2024", 5, new Date(0)];
  // 0 is refused as a number and accepted as a Date, just as format treats them.
  expect(values.map(TimeService.isValid)).toEqual([false, false, false, false, true, true]);
});
