// Lengths of time, stored as ISO 8601 texts ("PT1H30M") or as one of the special values.
import {
  type DateTimeDuration,
  parseDuration as parseIsoDuration,
  type ZonedDateTime,
} from "@internationalized/date";
import { formatDuration } from "date-fns";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { type TimeValue, toZonedDateTime } from "./timeValues.ts";

/**
 * The constant and the type share a name, so one import serves for both values and annotations;
 * "as const" is what makes the type a union of the three texts.
 */
export const SPECIAL_DURATION = { CUSTOM: "custom", NEVER: "never", NONE: "none" } as const;
export type SPECIAL_DURATION = (typeof SPECIAL_DURATION)[keyof typeof SPECIAL_DURATION];

type DurationText = string | null | undefined;

export const isSpecialDuration = (text: DurationText): text is SPECIAL_DURATION =>
  Object.values<DurationText>(SPECIAL_DURATION).includes(text);

/** Nothing, the special values and a text that is no duration have no parts. */
export const parseDuration = (text: DurationText): DateTimeDuration => readDuration(text) ?? {};

/** Undefined for what is no length of time. */
export function readDuration(text: DurationText): DateTimeDuration | undefined {
  // The library throws on a text that is not ISO 8601, so "never" and "60" both end as undefined.
  try {
    return text ? parseIsoDuration(text) : undefined;
  } catch {
    return undefined;
  }
}

const PARTS = ["years", "months", "weeks", "days", "hours", "minutes", "seconds"] as const;

/**
 * Adds part by part and carries nothing over: 45 minutes and 1 hour 45 minutes give 1 hour 90
 * minutes. Months and days have no fixed length to carry by. Texts without parts add nothing.
 */
export function sumDurationParts(texts: readonly DurationText[]): DateTimeDuration {
  const sum: DateTimeDuration = {};
  for (const parts of texts.map(parseDuration)) {
    for (const part of PARTS) {
      if (parts[part] !== undefined) sum[part] = (sum[part] ?? 0) + parts[part];
    }
  }
  return sum;
}

export const sumDurationStrings = (texts: readonly DurationText[]): string =>
  writeDuration(sumDurationParts(texts));

/** The text as it is, unless it is a duration of no length. */
export function nonZeroDurationOr(text: string, fallback: DateTimeDuration): string {
  // The length check matters because every() is true for an empty list: without it "" and "never"
  // would be replaced by the fallback, as "PT0M" rightly is.
  const lengths = Object.values(parseDuration(text));
  return lengths.length > 0 && lengths.every((length) => length === 0) ? writeDuration(fallback) : text;
}

/**
 * Parts that are zero or absent are left out. If none remain the result is "PT0S", since a bare
 * "P" is no duration.
 */
function writeDuration(parts: DateTimeDuration): string {
  const write = (part: keyof DateTimeDuration, letter: string) =>
    parts[part] ? `${parts[part]}${letter}` : "";
  const days = write("years", "Y") + write("months", "M") + write("weeks", "W") + write("days", "D");
  // M means months before the T and minutes after it, so the two halves are built apart: one day,
  // 1 hour and 90 minutes become "P1DT1H90M".
  const time = write("hours", "H") + write("minutes", "M") + write("seconds", "S");
  return days || time ? `P${days}${time && `T${time}`}` : "PT0S";
}

/** In words, as "1 hour 30 minutes". */
export function formatDurationText({
  duration,
  t,
  locale,
  i18n,
}: {
  duration: DurationText;
  t: (key: "None" | "Custom") => string;
  locale?: LANGUAGE;
  /** What the caller says for "never". */
  i18n?: { none?: string };
}): string {
  if (!duration) return "";
  if (duration === SPECIAL_DURATION.NEVER) return i18n?.none || t("None");
  if (duration === SPECIAL_DURATION.NONE) return t("None");
  if (duration === SPECIAL_DURATION.CUSTOM) return t("Custom");
  // Reads with readDuration, not parseDuration, because only undefined tells an unreadable text,
  // shown as a dash, from a duration.
  const parts = readDuration(duration);
  return parts ? formatDuration(parts, locale && { locale: DATE_LOCALES[locale] }) : "-";
}

/**
 * Days are added on the zone's calendar, so the clock time stays: 18:00 in New York on 9 March
 * 2024 plus one day is 18:00 again, only 23 hours later.
 */
export const addDuration = (value: TimeValue, duration: DateTimeDuration, timeZone: string): ZonedDateTime =>
  toZonedDateTime(value, timeZone).add(duration);

export const subtractDuration = (
  value: TimeValue,
  duration: DateTimeDuration,
  timeZone: string,
): ZonedDateTime => toZonedDateTime(value, timeZone).subtract(duration);

/**
 * The end is counted in the zone that the start itself carries, so none is passed.
 */
export const rangeFromDuration = ({
  startTime,
  duration,
}: {
  startTime: ZonedDateTime;
  duration: DateTimeDuration;
}) => ({ startTime, endTime: startTime.add(duration) });
