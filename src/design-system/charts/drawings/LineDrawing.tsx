import { CartesianGrid, Legend, Line, LineChart, ReferenceLine, Tooltip, XAxis, YAxis } from "recharts";
import { tokenVar } from "../../tokens/tokenVar.ts";
import { ChartResponsiveContainer } from "../ChartResponsiveContainer.tsx";
import type { LineChartProps } from "../LineChartProps.ts";
import {
  CHART_GRID,
  chartXAxisProps,
  chartYAxisProps,
  xAxisTitle,
  yAxisTitle,
} from "../settings/chartAxisProps.ts";
import { chartLegendProps } from "../settings/chartLegendProps.tsx";
import { chartLineProps } from "../settings/chartShapeProps.ts";
import { chartTooltipProps } from "../settings/chartTooltipProps.tsx";

export type LineDrawingProps = Omit<LineChartProps, "height" | "width">;

// Half of the last label stands beyond the last point.
const MARGIN = { top: 10, right: 30, left: 8 };
const LINE_CHART_COLORS = [
  tokenVar("color.solid.teal"),
  tokenVar("color.solid.brand"),
  tokenVar("color.solid.cyan"),
  tokenVar("color.solid.darkOrange"),
];

export function LineDrawing(props: LineDrawingProps) {
  const {
    data,
    lines,
    dataKey,
    xAxisDataKey,
    lineProps,
    xTitle,
    yTitle = "",
    domain,
    margin = MARGIN,
  } = props;
  const { xTickFormatter, yTickFormatter } = props;
  const { tooltipLabelFormatter = xTickFormatter, tooltipValueFormatter = yTickFormatter } = props;
  return (
    <ChartResponsiveContainer>
      <LineChart data={data} margin={margin} aria-label={props.ariaLabel}>
        <CartesianGrid {...CHART_GRID} />
        <XAxis
          dataKey={xAxisDataKey}
          {...chartXAxisProps()}
          {...xAxisTitle(xTitle)}
          interval="equidistantPreserveStart"
          tickFormatter={xTickFormatter}
        />
        <YAxis {...chartYAxisProps({ tickFormatter: yTickFormatter, domain })} label={yAxisTitle(yTitle)} />
        {/* An axis without 0 would make a loss look like a profit. */}
        <ReferenceLine y={0} stroke="none" ifOverflow="extendDomain" />
        <Tooltip
          {...chartTooltipProps({
            valueFormatter: tooltipValueFormatter,
            labelFormatter: tooltipLabelFormatter,
          })}
        />
        {lines && lines.length > 1 && <Legend {...chartLegendProps()} />}
        {lines?.map((line, index) => (
          <Line
            key={line.dataKey}
            {...chartLineProps({
              dataKey: line.dataKey,
              name: line.name,
              stroke: line.color ?? LINE_CHART_COLORS[index % LINE_CHART_COLORS.length],
              strokeWidth: 2.5,
              ...line.lineProps,
            })}
          />
        ))}
        {!lines && dataKey && (
          <Line {...chartLineProps({ dataKey, name: yTitle, strokeWidth: 2.5, ...lineProps })} />
        )}
      </LineChart>
    </ChartResponsiveContainer>
  );
}
