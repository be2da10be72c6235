/*
 * Turns the points of sales and collection into one list of rows, a row for each day or month. The
 * period sets the days and the sales points set the months; both series are then looked up by that
 * label, with 0 where a point is missing.
 */
import type { SeriesPoint } from "../../../../contracts/records/SalesReportData.ts";
import { endOfDayZoned } from "../../../core/time/timeBoundaries.ts";
import { toZonedDateTime } from "../../../core/time/timeValues.ts";
import type { SalesFigures } from "./SalesFigures.ts";

interface SeriesRow {
  /** A day as "yyyy-MM-dd", or a month as the service names it. */
  label: string;
  sales: number;
  collection: number;
}

/** Every day of the period, also those without sales; months are as the service sends them. */
export function listSeriesRows(figures: SalesFigures, timeZone: string | undefined): SeriesRow[] {
  const { dailySalesAggregation: sales = [], dailyCollectionAggregation: collection = [] } = figures;
  const { fromDateTime, toDateTime } = figures;
  // Without sales points there are no rows, even if there are points of collection.
  if (!timeZone || sales.length === 0 || fromDateTime === undefined || toDateTime === undefined) return [];
  const labels =
    figures.effectiveGranularity === "monthly"
      ? sales.map(({ x }) => x)
      : listDays(fromDateTime, toDateTime, timeZone);
  const [salesOf, collectionOf] = [index(sales), index(collection)];
  return labels.map((label) => ({
    label,
    sales: salesOf.get(label) ?? 0,
    collection: collectionOf.get(label) ?? 0,
  }));
}

/**
 * If a label occurs twice, the later point wins.
 */
const index = (points: readonly SeriesPoint[]) => new Map(points.map(({ x, y }) => [x, y]));

function listDays(from: number, to: number, timeZone: string): string[] {
  const days: string[] = [];
  // Running to the end of the last day keeps that day in, whatever the time of day of the start.
  const last = endOfDayZoned(to, timeZone);
  // Steps by calendar day and not by 86,400 seconds, so a change of the clocks neither skips nor
  // repeats a date.
  for (let day = toZonedDateTime(from, timeZone); day.compare(last) <= 0; day = day.add({ days: 1 })) {
    days.push(day.toString().slice(0, 10));
  }
  return days;
}
