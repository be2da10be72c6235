import { parseDuration } from "@internationalized/date";

/** Of an ISO 8601 duration; undefined for "none" and for anything else that is no duration. */
export function toSeconds(duration: string | undefined): number | undefined {
  try {
    const { weeks = 0, days = 0, hours = 0, minutes = 0, seconds = 0 } = parseDuration(duration ?? "");
    return (((weeks * 7 + days) * 24 + hours) * 60 + minutes) * 60 + seconds;
  } catch {
    return undefined;
  }
}
