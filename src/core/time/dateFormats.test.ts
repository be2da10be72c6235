import { TZDate } from "@date-fns/tz";
import { format } from "date-fns";
import { expect, test } from "vitest";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_FORMAT, DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { DEFAULT_TIME_ZONE } from "./DEFAULT_TIME_ZONE.ts";
import { TimeFormat, timeFormatToDateFormat } from "./TimeFormat.ts";

const AFTERNOON = "2024-03-05T14:05:09+08:00";

test.each<[DATE_FORMAT, string, string, LANGUAGE?, string?]>([
  [DATE_FORMAT.FULL_DATE_TIME, AFTERNOON, "2024-03-05T14:05+08:00"],
  [DATE_FORMAT.FULL_DATE_TIME, AFTERNOON, "2024-03-05T06:05Z", "en", "UTC"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, AFTERNOON, "March 5th, 02:05 p.m."],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T12:00+08:00", "March 5th, 12:00 noon"],
  [DATE_FORMAT.FRIENDLY_DATE_TIME_2, "2024-03-05T00:00+08:00", "March 5th, 12:00 midnight"],
  [DATE_FORMAT.TWELVE_HOUR, "2024-03-05T00:30+08:00", "12:30 AM"],
  [DATE_FORMAT.TWELVE_HOUR, "2024-03-05T00:30+08:00", "12:30 PG", "ms-MY"],
  [DATE_FORMAT.TWELVE_HOUR, AFTERNOON, "2:05 PTG", "ms-MY"],
  [DATE_FORMAT.TWENTY_FOUR_HOUR, "2024-03-05T00:30+08:00", "00:30"],
  [DATE_FORMAT.RECEIPT_DATE, "2025-01-09T10:00+08:00", "250109"],
  [DATE_FORMAT.FRIENDLY_WEEK, AFTERNOON, "March / w 10"],
  [DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY, AFTERNOON, "Selasa 5 Mac", "ms-MY"],
  [DATE_FORMAT.FRIENDLY_DATE_MONTH_WITH_DAY, AFTERNOON, "星期二 5 三月", "zh-CN"],
])("%s writes %s as %s", (name, instant, text, language = "en", zone = DEFAULT_TIME_ZONE) => {
  const date = new TZDate(instant, zone);
  expect(format(date, DATE_FORMAT_PATTERNS[name], { locale: DATE_LOCALES[language] })).toBe(text);
});

test("an unknown purpose is written in full", () => {
  expect(timeFormatToDateFormat(TimeFormat.DATE_MONTH_YEAR)).toBe(DATE_FORMAT.FRIENDLY_MONTH);
  expect(timeFormatToDateFormat("YEARLY")).toBe(DATE_FORMAT.FULL_DATE_TIME);
});
