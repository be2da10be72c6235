// The rules by which expenses repeat. Their library is heavy, so only what shows a rule imports this.
import { formatRrule } from "../../appointments/records/recurrence/formatRrule.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { parseRecurrenceRule } from "../../core/time/recurrenceRules.ts";
import { combineOccurrenceWithTime, zonedPartsToUtcDate } from "../../core/time/recurrenceTimes.ts";
import { TimeService } from "../../core/time/TimeService.ts";

/** "-" for a rule that cannot be read. */
export const describePattern = (rrule: string | undefined): string =>
  parseRecurrenceRule(rrule) ? formatRrule(rrule) : "-";

/** In Unix seconds; undefined if the rule has run out or cannot be read. */
export function getNextOccurrence(rrule: string | undefined, timeZone: string, now = nowInSeconds()) {
  const oc = parseRecurrenceRule(rrule)?.after(toClock(now, timeZone));
  if (!oc) return undefined;
  const time = {
    hour: oc.getUTCHours(),
    minute: oc.getUTCMinutes(),
    second: oc.getUTCSeconds(),
    millisecond: 0,
  };
  return combineOccurrenceWithTime({ oc, time, timeZone });
}

const toClock = (time: number, timeZone: string) =>
  zonedPartsToUtcDate(TimeService.toZonedDateTime(time, timeZone));
