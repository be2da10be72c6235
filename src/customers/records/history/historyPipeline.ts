// From the entries of a customer's record to those that a person wants to see, the newest first.
import type {
  CustomerHistoryEntry,
  CustomerHistoryEntryV2,
} from "../../../../contracts/records/CustomerHistoryEntry.ts";
import { roundAmount } from "../../../core/money/formatMoney.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import type { TimeValue } from "../../../core/time/timeValues.ts";
import type { HistoryCategory } from "./HISTORY_CATEGORY.ts";
import { getV1HistoryCategories, getV2HistoryCategories } from "./historyKinds.ts";

export const isCustomerHistoryV2 = (entry: CustomerHistoryEntry): entry is CustomerHistoryEntryV2 =>
  entry.version === 2;

/** Unix seconds; 0 where none is known. */
export const getHistoryEntryTime = (entry: CustomerHistoryEntry): number =>
  (isCustomerHistoryV2(entry) ? entry.createdAt : entry.updatedAt) ?? 0;

/** Who did it. Without an id it was the system. */
export const getHistoryEntryActor = (entry: CustomerHistoryEntry): { id?: string; name?: string } =>
  isCustomerHistoryV2(entry)
    ? { id: entry.source?.actorId, name: entry.source?.actorName }
    : { id: entry.updatedBy };

export function historyEntryMatchesCategory(entry: CustomerHistoryEntry, category: HistoryCategory): boolean {
  if (category === "all") return true;
  const categories = isCustomerHistoryV2(entry)
    ? getV2HistoryCategories(entry.categories)
    : getV1HistoryCategories(entry.action, entry.changes);
  return categories.includes(category);
}

export const filterHistoryByCategory = (
  entries: readonly CustomerHistoryEntry[],
  category: HistoryCategory,
): CustomerHistoryEntry[] => entries.filter((entry) => historyEntryMatchesCategory(entry, category));

/** Both days belong to the range; one that is missing leaves its side open. */
export function filterHistoryByDateRange(
  entries: readonly CustomerHistoryEntry[],
  start: TimeValue | null | undefined,
  end: TimeValue | null | undefined,
  timeZone: string,
): CustomerHistoryEntry[] {
  if (!start && !end) return [...entries];
  const from = start ? TimeService.startOfDay(start, timeZone) : 0;
  const to = end ? TimeService.endOfDay(end, timeZone) : Number.POSITIVE_INFINITY;
  return entries.filter((entry) => {
    const time = getHistoryEntryTime(entry);
    return from <= time && time <= to;
  });
}

export const sortHistoryNewestFirst = (entries: readonly CustomerHistoryEntry[]): CustomerHistoryEntry[] =>
  entries.toSorted((one, other) => getHistoryEntryTime(other) - getHistoryEntryTime(one));

/** Older entries hold numbers, numbers written as texts, and texts. */
export function formatHistoryNumber(value: string | number | null | undefined): string {
  const number = Number.parseFloat(String(value ?? 0));
  return Number.isNaN(number) ? String(value) : String(roundAmount(number));
}
