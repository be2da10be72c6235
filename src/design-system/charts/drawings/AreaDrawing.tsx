/*
 * Draws one series as three areas over the same rows: a gradient under all the points, a solid
 * line for the actual ones and a dashed line for the forecast. `joinForecast` splits the values
 * into a field for each line and lets the forecast start at the last actual point, so the two
 * lines meet.
 */
import { useId, useMemo } from "react";
import { Area, AreaChart, type DotItemDotProps, Tooltip, XAxis } from "recharts";
import { tokenVar } from "../../tokens/tokenVar.ts";
import type { AreaChartProps } from "../AreaChartProps.ts";
import { ChartResponsiveContainer } from "../ChartResponsiveContainer.tsx";
import { CHART_TICK } from "../settings/chartAxisProps.ts";
import { chartTooltipProps } from "../settings/chartTooltipProps.tsx";
import { joinForecast } from "./joinForecast.ts";

/**
 * Colour and both names are required here because the caller has already filled in the defaults.
 */
export type AreaDrawingProps = Omit<AreaChartProps, "height" | "width" | "seriesNames"> & {
  color: string;
  seriesNames: { actual: string; projected: string };
};

const MARGIN = { top: 10, right: 10, left: 10, bottom: 0 };
const LINE_WIDTH = 2.5;

export function AreaDrawing(props: AreaDrawingProps) {
  const { data, xAxisDataKey = "x", xTickFormatter, xTickInterval, tooltipValueFormatter } = props;
  // Without a formatter of its own the tooltip writes x as the axis does.
  const {
    tooltipLabelFormatter = xTickFormatter,
    color,
    activeIndex,
    showTooltip = true,
    seriesNames,
  } = props;
  // `url(#…)` looks an id up in the whole page, so two charts with the same id would share one
  // gradient and its colour.
  const gradientId = `area-gradient-${useId()}`;
  // Keeps the same rows while `data` is the same, so the chart is not handed new data on every
  // render.
  const rows = useMemo(() => joinForecast(data), [data]);
  // Shared by both lines. They have no fill, since the gradient area below them already covers the
  // whole series.
  const line = {
    type: "monotone",
    stroke: color,
    strokeWidth: LINE_WIDTH,
    fill: "none",
    activeDot: false,
  } as const;

  // Called for each point of the actual line. With 30 rows and an `activeIndex` of 11 only the
  // twelfth point gets a ring.
  function drawDot({ index, cx, cy }: DotItemDotProps) {
    // A line of one point would not be seen.
    if (index !== activeIndex && rows.length > 1) return null;
    const fill = tokenVar("color.background.default.default");
    return <circle key={index} cx={cx} cy={cy} r={5} fill={fill} stroke={color} strokeWidth={LINE_WIDTH} />;
  }

  // The gradient area comes first so that the lines lie on top of it. Its `tooltipType` of "none"
  // keeps it from listing each value a second time in the tooltip.
  return (
    <ChartResponsiveContainer>
      <AreaChart data={rows} margin={MARGIN} aria-label={props.ariaLabel}>
        <defs>
          <linearGradient id={gradientId} x1="0" y1="0" x2="0" y2="1">
            <stop offset="0%" stopColor={color} stopOpacity={0.3} />
            <stop offset="100%" stopColor={color} stopOpacity={0.02} />
          </linearGradient>
        </defs>
        <XAxis
          dataKey={xAxisDataKey}
          tick={CHART_TICK}
          tickLine={false}
          axisLine={false}
          tickFormatter={xTickFormatter}
          interval={xTickInterval}
        />
        {showTooltip && (
          <Tooltip
            {...chartTooltipProps({
              valueFormatter: tooltipValueFormatter,
              labelFormatter: tooltipLabelFormatter,
            })}
          />
        )}
        <Area
          type="monotone"
          dataKey="y"
          stroke="none"
          fill={`url(#${gradientId})`}
          fillOpacity={1}
          activeDot={false}
          tooltipType="none"
        />
        <Area {...line} dataKey="yActual" name={seriesNames.actual} dot={drawDot} />
        <Area
          {...line}
          dataKey="yProjected"
          name={seriesNames.projected}
          strokeDasharray="5 5"
          strokeOpacity={0.7}
          dot={false}
        />
      </AreaChart>
    </ChartResponsiveContainer>
  );
}
