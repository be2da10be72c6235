import type { BarSeries } from "../BarChartProps.ts";
import type { ChartX } from "../ChartX.ts";

type BarRow = { x: ChartX } & Record<string, ChartX>;

/** One row for each x, with the value of every series under its title; a series without a point there has 0. */
export function layOutBars(series: readonly BarSeries[], xDomain: readonly ChartX[]): BarRow[] {
  const rows: BarRow[] = xDomain.map((x) => ({ x }));
  for (const { title, data } of series) {
    const points = Map.groupBy(data, ({ x }) => String(x));
    // Two customers may share a name: each takes the next of its points.
    for (const row of rows) row[title] = points.get(String(row.x))?.shift()?.y ?? 0;
  }
  return rows;
}
