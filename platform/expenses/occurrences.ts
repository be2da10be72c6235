// A rule's times are what the business's clock shows, written as if they were UTC.
import { fromAbsolute, parseDateTime } from "@internationalized/date";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { readRule } from "../readRule.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { putExpense, templatesOf } from "./expenseShelves.ts";

/** Makes an expense of each occurrence whose time has come, once. */
export function bookDueExpenses(store: RecordStore, businessId: string, now: number): void {
  const timeZone = timeZoneOf(store, businessId);
  store.together(() => {
    for (const stored of templatesOf(store).list(businessId)) {
      const { rrule, bookedUntil, ...facts } = stored;
      const dates = listOccurrences(rrule, timeZone, bookedUntil, now);
      for (const date of dates) {
        putExpense(store, { ...facts, expenseId: `${facts.templateId}-${date}`, date, createdAt: date });
      }
      if (dates.length > 0)
        templatesOf(store).put(businessId, facts.templateId, { ...stored, bookedUntil: now });
    }
  });
}

/** In Unix seconds, later than `after` and up to `until`. */
export function listOccurrences(rrule: string, timeZone: string, after: number, until: number): number[] {
  const rule = readRule(rrule);
  if (until <= after || !rule) return [];
  return rule
    .between(toClock(after, timeZone), toClock(until, timeZone), true)
    .map((clock) => toSeconds(clock, timeZone))
    .filter((time) => time > after && time <= until);
}

/** Refuses a rule that cannot be followed. */
export function findStart(rrule: string, timeZone: string): number {
  const rule = readRule(rrule);
  const { dtstart, freq } = rule?.origOptions ?? {};
  if (dtstart && freq !== undefined) return toSeconds(dtstart, timeZone);
  throw new Refusal(400, "That is no rule by which an expense can repeat");
}

const toClock = (time: number, timeZone: string) =>
  new Date(time * 1000 + fromAbsolute(time * 1000, timeZone).offset);

const toSeconds = (clock: Date, timeZone: string) =>
  parseDateTime(clock.toISOString().slice(0, 19)).toDate(timeZone).getTime() / 1000;
