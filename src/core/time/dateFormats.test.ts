/*
 * Checks the written form of instants against literal texts, across languages and zones. Each case
 * goes from a format name through its pattern to the writer, so a changed pattern, a changed
 * language variant or a changed writer all show up here. The later tests guard what the table
 * cannot: week numbers that agree between languages, language variants that still match a pattern
 * in use, and the fallback for a purpose that has no format.
 */
import { expect, test } from "vitest";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_FORMAT, DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { DEFAULT_TIME_ZONE } from "./DEFAULT_TIME_ZONE.ts";
import { LOCAL_PATTERNS } from "./LOCAL_PATTERNS.ts";
import { TimeFormat, timeFormatToDateFormat } from "./TimeFormat.ts";
import { writeInstant } from "./writeInstant.ts";

/**
 * The nine seconds are there to be dropped: no expected text below shows them.
 */
const AFTERNOON = "2024-03-05T14:05:09+08:00";

// Rows without a language or zone are written in English in the default zone. Exactly 12:00 and
// 00:00 get words of their own, whereas 12:45 is p.m. and 00:15 becomes 12:15 a.m., since the
// 12-hour clock has no hour 0.
test.each<[DATE_FORMAT, string, string, LANGUAGE?, string?]>([
  [DATE_FORMAT.FULL_DATE_TIME, AFTERNOON, "2024-03-05T14:05+08:00"],
  [DATE_FORMAT.FULL_DATE_TIME, AFTERNOON, "2024-03-05T06:05Z", "en", "UTC"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, AFTERNOON, "March 5th, 02:05 p.m."],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T12:00+08:00", "March 5th, 12:00 noon"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T00:00+08:00", "March 5th, 12:00 midnight"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T12:45+08:00", "March 5th, 12:45 p.m."],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_3, "2024-03-05T00:15+08:00", "March 5th, 2024, 12:15 a.m."],
  [DATE_FORMAT.TWELVE_HOUR, "2024-03-05T00:30+08:00", "12:30 AM"],
  [DATE_FORMAT.TWELVE_HOUR, "2024-03-05T00:30+08:00", "12:30 PG", "ms-MY"],
  [DATE_FORMAT.TWELVE_HOUR, AFTERNOON, "2:05 PTG", "ms-MY"],
  [DATE_FORMAT.TWENTY_FOUR_HOUR, "2024-03-05T00:30+08:00", "00:30"],
  [DATE_FORMAT.RECEIPT_DATE, "2025-01-09T10:00+08:00", "250109"],
  [DATE_FORMAT.FRIENDLY_WEEK, AFTERNOON, "March / w 10"],
  [DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY, AFTERNOON, "Selasa 5 Mac", "ms-MY"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME, AFTERNOON, "5 Mac 2024, 2:05 ptg", "ms-MY"],
  [DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY, AFTERNOON, "3月5日 星期二", "zh-CN"],
  [DATE_FORMAT.FRIENDLY_DATE, AFTERNOON, "2024年3月5日 星期二", "zh-CN"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T12:00+08:00", "3月5日 中午12:00", "zh-CN"],
  [DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME, AFTERNOON, "2024年3月5日 下午2:05", "zh-CN"],
])("%s writes %s as %s", (name, instant, text, language = "en", zone = DEFAULT_TIME_ZONE) => {
  expect(writeInstant(Date.parse(instant), zone, DATE_FORMAT_PATTERNS[name], language)).toBe(text);
});

// 27 December 2026 is a Sunday. With weeks from Sunday it opens the week that holds 1 January, so
// it is week 1; with weeks from Monday it closes the week of 21 December, week 52.
test.each([
  [0, "w 1"],
  [1, "w 52"],
])("a week that starts on day %i has one number in all languages", (weekStartsAt, number) => {
  // The start day is passed in each time and must win over whatever habit the language has.
  const write = (language: LANGUAGE) =>
    writeInstant(Date.parse("2026-12-27T00:00+08:00"), DEFAULT_TIME_ZONE, "'w' w", language, weekStartsAt);
  expect((["en", "zh-CN", "ms-MY"] as const).map(write)).toEqual([number, number, number]);
});

test("the patterns of a language stand for patterns that screens use", () => {
  // A variant is looked up by its English pattern, so editing that pattern alone would leave the
  // variant without effect. The added text is a pattern that is not among the named formats.
  const used: string[] = [...Object.values(DATE_FORMAT_PATTERNS), "MMM dd, yyyy"];
  const replaced = Object.values(LOCAL_PATTERNS).flatMap((patterns) => Object.keys(patterns));
  expect(replaced.filter((pattern) => !used.includes(pattern))).toEqual([]);
});

test("an unknown purpose is written in full", () => {
  expect(timeFormatToDateFormat(TimeFormat.DATE_MONTH_YEAR)).toBe(DATE_FORMAT.FRIENDLY_MONTH);
  expect(timeFormatToDateFormat("YEARLY")).toBe(DATE_FORMAT.FULL_DATE_TIME);
});
