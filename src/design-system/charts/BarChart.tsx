import { ChartContainer } from "./ChartContainer.tsx";
import type { ChartX } from "./ChartX.ts";
import type { BarDrawingProps } from "./drawings/BarDrawing.tsx";
import { type DrawingCode, LateDrawing } from "./LateDrawing.tsx";
import type { YDomain } from "./settings/chartAxisProps.ts";
import { useChartWords } from "./useChartWords.ts";

export interface BarSeries {
  title: string;
  type?: "bar";
  color?: string | undefined;
  data: readonly { x: ChartX; y: number }[];
}

export type BarChartProps = {
  series: readonly BarSeries[];
  /** The places on the x axis, in their order. */
  xDomain: readonly ChartX[];
  yDomain?: YDomain | undefined;
  height?: number | string | undefined;
  i18nStrings?:
    | { xTickFormatter?: (x: ChartX) => string; yTickFormatter?: (value: number) => string }
    | undefined;
  /** Says what the chart shows; without it, the highest value of each series is named. */
  ariaLabel?: string | undefined;
  stackedBars?: boolean | undefined;
  xTitle?: string | undefined;
  yTitle?: string | undefined;
};

const DRAWING: DrawingCode<BarDrawingProps> = {
  load: async () => (await import("./drawings/BarDrawing.tsx")).BarDrawing,
};

export function BarChart({ height = "300px", ...chart }: BarChartProps) {
  const { describeSeries } = useChartWords();
  const { series, i18nStrings } = chart;
  const ariaLabel =
    chart.ariaLabel ??
    describeSeries(
      series.map(({ title, data }) => ({ name: title, points: data })),
      { writeX: i18nStrings?.xTickFormatter, writeValue: i18nStrings?.yTickFormatter },
    );
  return (
    <ChartContainer $height={height}>
      <LateDrawing code={DRAWING} chart={{ ...chart, ariaLabel }} />
    </ChartContainer>
  );
}
