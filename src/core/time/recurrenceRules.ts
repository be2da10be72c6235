// Rules of repetition as RFC 5545 texts. Only screens with repeating events import this: the library is heavy.
import { RRule } from "rrule";
import { canRepeatBy } from "../../../rules/canRepeatBy.ts";
import { hasRecurrenceRule } from "./recurrenceTimes.ts";

/** Undefined where there is no rule, or one that cannot be read or followed. */
export function parseRecurrenceRule(text: string | null | undefined): RRule | undefined {
  if (!hasRecurrenceRule(text)) return undefined;
  try {
    const rule = RRule.fromString(text);
    return canRepeatBy(rule.options) ? rule : undefined;
  } catch {
    return undefined;
  }
}

/** The dates and the window hold wall-clock times in their UTC fields. */
export function getRecurrenceOccurrences(
  rule: string | null | undefined,
  windowStart: Date,
  windowEnd: Date,
  inclusive = true,
): Date[] {
  try {
    return parseRecurrenceRule(rule)?.between(windowStart, windowEnd, inclusive) ?? [];
  } catch {
    return [];
  }
}
