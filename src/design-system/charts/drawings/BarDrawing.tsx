/*
 * Draws series of bars, side by side or stacked, over the places of `xDomain`. The series are
 * first turned into one row for each place, and each `Bar` then reads its own field from those
 * rows. The measured width comes back from the container into state, where it decides how the
 * labels on the x axis are set.
 */
import { useMemo, useState } from "react";
import { Bar, BarChart, CartesianGrid, Legend, ReferenceLine, Tooltip, XAxis, YAxis } from "recharts";
import type { BarChartProps } from "../BarChartProps.ts";
import { ChartResponsiveContainer } from "../ChartResponsiveContainer.tsx";
import {
  CHART_GRID,
  chartXAxisProps,
  chartYAxisProps,
  xAxisTitle,
  yAxisTitle,
} from "../settings/chartAxisProps.ts";
import { chartLegendProps } from "../settings/chartLegendProps.tsx";
import { chartBarProps } from "../settings/chartShapeProps.ts";
import { chartTooltipProps } from "../settings/chartTooltipProps.tsx";
import { layOutBars } from "./layOutBars.ts";
import { tiltLabels } from "./tiltLabels.ts";

export type BarDrawingProps = Omit<BarChartProps, "height">;

const MARGIN = { top: 10, left: 8 };

export function BarDrawing(props: BarDrawingProps) {
  const { series, xDomain, yDomain, i18nStrings, ariaLabel, stackedBars, xTitle, yTitle } = props;
  // Each row holds the place as `x` and the value of each series under its title, such as x "Wei"
  // with Sales 700. Titles therefore must differ from each other and from "x"; they also serve as
  // React keys.
  const rows = useMemo(() => layOutBars(series, xDomain), [series, xDomain]);
  // Nobody has sold half a haircut.
  const hasFractions = series.some(({ data }) => data.some(({ y }) => !Number.isInteger(y)));
  // Stays 0 until the container reports its size, so the first labels are laid out without a known
  // width.
  const [width, setWidth] = useState(0);
  // Places may be numbers, so `String` turns them into text where the page gives no formatter.
  const labels = tiltLabels(xDomain, i18nStrings?.xTickFormatter ?? String, width);
  return (
    <ChartResponsiveContainer onResize={setWidth}>
      <BarChart data={rows} margin={MARGIN} aria-label={ariaLabel}>
        <XAxis dataKey="x" {...chartXAxisProps()} {...xAxisTitle(xTitle, labels.height)} {...labels.axis} />
        <CartesianGrid {...CHART_GRID} />
        <YAxis
          {...chartYAxisProps({ tickFormatter: i18nStrings?.yTickFormatter, domain: yDomain })}
          allowDecimals={hasFractions}
          label={yAxisTitle(yTitle)}
        />
        {/* An axis without 0 would make a loss look like a profit. */}
        <ReferenceLine y={0} stroke="none" ifOverflow="extendDomain" />
        <Tooltip {...chartTooltipProps({ valueFormatter: i18nStrings?.yTickFormatter })} />
        <Legend {...chartLegendProps()} />
        {series.map(({ title, color }) => (
          <Bar key={title} {...chartBarProps({ fill: color, stackedBars, dataKey: title, name: title })} />
        ))}
      </BarChart>
    </ChartResponsiveContainer>
  );
}
