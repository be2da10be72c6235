/*
 * Translates the purpose a caller names into the DATE_FORMAT whose pattern is written. Several
 * purposes may share one format: DATE_SHORT and DATE_ISO look the same.
 */
import { DATE_FORMAT } from "./DATE_FORMAT.ts";

/** What a time is shown for; the pattern behind it is a DATE_FORMAT. */
export const TimeFormat = {
  FULL_DATE_TIME: "FULL_DATE_TIME",
  DATE_TIME_SHORT: "DATE_TIME_SHORT",
  DATE_ONLY: "DATE_ONLY",
  DATE_SHORT: "DATE_SHORT",
  DATE_ISO: "DATE_ISO",
  DATE_MONTH_YEAR: "DATE_MONTH_YEAR",
  TIME_ONLY: "TIME_ONLY",
  TIME_24H: "TIME_24H",
  TIME_WITH_SECONDS: "TIME_WITH_SECONDS",
  RELATIVE: "RELATIVE",
  CUSTOM: "CUSTOM",
} as const;
export type TimeFormat = (typeof TimeFormat)[keyof typeof TimeFormat];

const DATE_FORMATS = new Map<string, DATE_FORMAT>([
  [TimeFormat.DATE_TIME_SHORT, DATE_FORMAT.SHORT_FRIENDLY_DATE_TIME],
  [TimeFormat.DATE_ONLY, DATE_FORMAT.FRIENDLY_DATE],
  [TimeFormat.DATE_SHORT, DATE_FORMAT.LEGACY_DATE],
  [TimeFormat.DATE_ISO, DATE_FORMAT.LEGACY_DATE],
  [TimeFormat.DATE_MONTH_YEAR, DATE_FORMAT.FRIENDLY_MONTH],
  [TimeFormat.TIME_ONLY, DATE_FORMAT.FRIENDLY_TIME],
  [TimeFormat.TIME_24H, DATE_FORMAT.TWENTY_FOUR_HOUR],
  // No screen shows seconds, in spite of the name.
  [TimeFormat.TIME_WITH_SECONDS, DATE_FORMAT.MINIMAL_TIME],
]);

/**
 * FULL_DATE_TIME, RELATIVE and CUSTOM have no entry and end here at the full date and time, as
 * does any unknown text. TimeService.format relies on this for a CUSTOM without a pattern of its
 * own.
 */
export const timeFormatToDateFormat = (timeFormat: string): DATE_FORMAT =>
  DATE_FORMATS.get(timeFormat) ?? DATE_FORMAT.FULL_DATE_TIME;
