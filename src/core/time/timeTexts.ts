// Texts for instants, for places that name the time zone and the language themselves.
import { getLocalTimeZone, now, type ZonedDateTime } from "@internationalized/date";
import { formatDistance } from "date-fns";
import type { LANGUAGE } from "../texts/LANGUAGE.ts";
import { DATE_FORMAT, DATE_FORMAT_PATTERNS } from "./DATE_FORMAT.ts";
import { DATE_LOCALES } from "./DATE_LOCALES.ts";
import { writeInstant } from "./writeInstant.ts";

/** A date counts before a timestamp; nothing and 0 are "-". */
export function formatTimestamp({
  timestamp,
  date,
  timeZone,
  format = DATE_FORMAT.FULL_DATE_TIME,
  locale,
}: {
  timestamp?: number | null;
  date?: Date | null;
  timeZone: string;
  format?: DATE_FORMAT;
  locale?: LANGUAGE;
}): string {
  if (!timestamp && !date) return "-";
  try {
    const milliseconds = date ? date.getTime() : Number(timestamp) * 1000;
    return writeInstant(milliseconds, timeZone, DATE_FORMAT_PATTERNS[format], locale);
  } catch (error) {
    console.error("Error formatting time:", error);
    return "-";
  }
}

/** In the time zone of this device, not in that of the date-time. */
export const formatDateTimeValue = ({
  dateTime,
  format,
  locale,
}: {
  dateTime: ZonedDateTime;
  format?: DATE_FORMAT;
  locale?: LANGUAGE;
}): string => formatTimestamp({ date: dateTime.toDate(), timeZone: getLocalTimeZone(), format, locale });

/** How far it is from now, as "3 days". */
export function formatDistanceFromNow({
  timestamp,
  locale,
  fallback = "",
}: {
  timestamp: number | null | undefined;
  locale?: LANGUAGE;
  fallback?: string;
}): string {
  if (!timestamp || timestamp < 0) return fallback;
  try {
    return formatDistance(timestamp * 1000, Date.now(), locale && { locale: DATE_LOCALES[locale] });
  } catch {
    return fallback;
  }
}

/** As "UTC +8:00"; zero and negative hours have no sign but their own. */
export function formatUtcOffsetLabel(timeZone: string): string {
  const minutes = now(timeZone).offset / 60_000;
  const hours = Math.trunc(minutes / 60);
  const rest = String(Math.abs(minutes % 60)).padStart(2, "0");
  return `UTC ${hours > 0 ? "+" : ""}${hours}:${rest}`;
}
