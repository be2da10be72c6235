import { parseTime, Time } from "@internationalized/date";

/** A stored time of day: "9:00" is 09:00, and "24:00" the last minute of the day. Null for a text that is no time. */
export function readTime(text: string): Time | null {
  if (/^24:00(:00)?$/.test(text)) return new Time(23, 59);
  try {
    return parseTime(text.replace(/^\d:/, "0$&"));
  } catch {
    return null;
  }
}
