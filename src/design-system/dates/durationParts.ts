/*
 * Reduces a duration text to one amount with its unit, and writes such a pair back as text.
 * Smaller parts are lost on the way: 1 day and 2 hours comes back as P1D.
 */
import { parseDuration } from "../../core/time/durations.ts";

/**
 * Must stay in rising order, since readLargestPart searches from the end.
 */
export const DURATION_UNITS = ["seconds", "minutes", "hours", "days", "weeks", "months", "years"] as const;

type DurationUnit = (typeof DURATION_UNITS)[number];

type DurationPart = { amount: number; unit: DurationUnit };

/** The largest part of a duration; 1 minute where there is none. */
export function readLargestPart(duration: string | null | undefined): DurationPart {
  const parts = parseDuration(duration);
  const unit = DURATION_UNITS.findLast((name) => parts[name]);
  return unit === undefined ? { amount: 1, unit: "minutes" } : { amount: parts[unit] ?? 1, unit };
}

/** As an ISO 8601 text. */
export function writePart({ amount, unit }: DurationPart): string {
  // Months and minutes share the letter M, so the prefix tells them apart: P5M is 5 months, PT5M
  // is 5 minutes.
  const isTime = unit === "seconds" || unit === "minutes" || unit === "hours";
  return `${isTime ? "PT" : "P"}${amount}${unit.charAt(0).toUpperCase()}`;
}
