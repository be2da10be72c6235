/*
 * Turns visit blocks, each an hour in UTC with the customers who came, into points by month, by
 * hour and by number of visits. `countVisits` collects all of it in one loop, with `readBlock`
 * moving each block into the zone of the business. `summariseVisits` works on the finished figures
 * and not on the records, so it needs the points by number of visits and the holdings in their
 * given order.
 */
import type {
  CustomerRewardsAndBalanceRecord,
  CustomerVisitRecord,
} from "../../../../contracts/services/CustomerAnalyticsCalls.ts";
import { TimeFormat } from "../../../core/time/TimeFormat.ts";
import { TimeService } from "../../../core/time/TimeService.ts";
import { type CountPoint, toCountPoints } from "./CountPoint.ts";

export interface CustomerVisitFigures {
  /** By "yyyy-MM". */
  monthlyVisitAggregation: CountPoint[];
  monthlyUniqueCustomersAggregation: CountPoint[];
  /** By the hour of the day, "0" to "23", over the whole period. Hours without visits are missing. */
  avgHourlyVisitAggregation: CountPoint[];
  /** How many customers came so many times. */
  recurringVisitAggregation: CountPoint[];
  /** What all customers held, by "yyyy-MM-dd". */
  rewardsAggregationArray: CountPoint[];
  balanceAggregationArray: CountPoint[];
}

/** Months and hours are those of the business. Without a zone the months are UTC's, and there are no hours. */
export function countVisits(
  visits: readonly CustomerVisitRecord[],
  holdings: readonly CustomerRewardsAndBalanceRecord[],
  timeZone: string | undefined,
): CustomerVisitFigures {
  // Each month keeps its customer IDs with repeats: the length gives the visits, and a set of them
  // the unique customers.
  const months = new Map<string, string[]>();
  const hours = new Map<string, number>();
  const visitsOf = new Map<string, number>();
  for (const { "date#hourBlock": block = "", customerIds = [] } of visits) {
    // Counted before the block is read, so a visit without a usable block still adds to the
    // totals.
    for (const id of customerIds) visitsOf.set(id, (visitsOf.get(id) ?? 0) + 1);
    const { month, hour } = readBlock(block, timeZone);
    if (month) months.set(month, (months.get(month) ?? []).concat(customerIds));
    // The hour is text, so midnight's "0" passes this check; as a number it would be skipped.
    if (hour) hours.set(hour, (hours.get(hour) ?? 0) + customerIds.length);
  }
  // Groups customers by how often they came: counts of 2, 1 and 1 give one customer under "2" and
  // two under "1".
  const frequencies = Map.groupBy(visitsOf.values(), String);
  // Text of the form "yyyy-MM" sorts by time, and the keys of a map are never equal.
  const byMonth = [...months].sort(([one], [other]) => (one < other ? -1 : 1));
  return {
    monthlyVisitAggregation: toCountPoints(byMonth.map(([month, ids]) => [month, ids.length])),
    monthlyUniqueCustomersAggregation: toCountPoints(
      byMonth.map(([month, ids]) => [month, new Set(ids).size]),
    ),
    avgHourlyVisitAggregation: toCountPoints(hours).sort(byNumber),
    recurringVisitAggregation: Array.from(frequencies, ([x, customers]) => ({ x, y: customers.length })).sort(
      byNumber,
    ),
    rewardsAggregationArray: holdings.map(({ date = "", totalRewardPointsBalance: y = 0 }) => ({
      x: date,
      y,
    })),
    balanceAggregationArray: holdings.map(({ date = "", totalBalance: y = 0 }) => ({ x: date, y })),
  };
}

/**
 * As text "10" would come before "2".
 */
const byNumber = (one: CountPoint, other: CountPoint) => Number(one.x) - Number(other.x);

/** The block is an hour in UTC: "2026-03-01#2". */
function readBlock(block: string, timeZone: string | undefined): { month?: string; hour?: string } {
  // "2026-03-01#2" is read as 2026-03-01T02:00Z; the hour needs its leading zero to parse. Without
  // an hour the time is not a number, and the month is cut from the day as it stands.
  const [day = "", hour] = block.split("#");
  const time = Date.parse(`${day}T${hour?.padStart(2, "0")}:00Z`) / 1000;
  if (!timeZone || Number.isNaN(time)) return { month: day.slice(0, 7) };
  const write = (customFormat: string) =>
    TimeService.format(time, timeZone, { format: TimeFormat.CUSTOM, customFormat });
  return { month: write("yyyy-MM"), hour: write("H") };
}

/**
 * Each point is a number of visits and the customers with that number, so x × y adds up visits and
 * y alone customers. Holdings are balances and not flows, so the last entry is taken instead of a
 * sum.
 */
export function summariseVisits(figures: CustomerVisitFigures) {
  const { recurringVisitAggregation, rewardsAggregationArray, balanceAggregationArray } = figures;
  return {
    totalVisits: recurringVisitAggregation.reduce((sum, { x, y }) => sum + Number(x) * y, 0),
    uniqueCustomers: recurringVisitAggregation.reduce((sum, { y }) => sum + y, 0),
    totalRewardPoints: rewardsAggregationArray.at(-1)?.y ?? 0,
    totalBalance: balanceAggregationArray.at(-1)?.y ?? 0,
  };
}
