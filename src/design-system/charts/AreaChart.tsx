import { useTranslation } from "react-i18next";
import { ChartContainer } from "./ChartContainer.tsx";
import type { ChartX } from "./ChartX.ts";
import type { AreaDrawingProps } from "./drawings/AreaDrawing.tsx";
import { type DrawingCode, LateDrawing } from "./LateDrawing.tsx";
import { useChartWords } from "./useChartWords.ts";

export interface AreaPoint {
  x: ChartX;
  y: number;
  /** Not yet certain. */
  projected?: boolean | undefined;
}

export type AreaChartProps = {
  data: readonly AreaPoint[];
  height?: number | string | undefined;
  width?: number | string | undefined;
  /** Any field of the points. */
  xAxisDataKey?: string | undefined;
  xTickFormatter?: ((x: ChartX) => string) | undefined;
  xTickInterval?: number | "preserveStart" | "preserveEnd" | "preserveStartEnd" | undefined;
  tooltipValueFormatter?: ((value: number) => string) | undefined;
  tooltipLabelFormatter?: ((x: ChartX) => string) | undefined;
  color?: string | undefined;
  /** The point with a ring. */
  activeIndex?: number | undefined;
  showTooltip?: boolean | undefined;
  seriesNames?: { actual?: string; projected?: string } | undefined;
  /** Says what the chart shows; without it, the highest value of each series is named. */
  ariaLabel?: string | undefined;
};

export const DEFAULT_AREA_CHART_COLOR = "#F5C542";

const DRAWING: DrawingCode<AreaDrawingProps> = {
  load: async () => (await import("./drawings/AreaDrawing.tsx")).AreaDrawing,
};

/** One series as a filled line, which goes on dashed where it is a forecast. */
export function AreaChart({ height = 200, width, seriesNames, ...chart }: AreaChartProps) {
  const { t } = useTranslation();
  const { describeSeries } = useChartWords();
  const { data, color = DEFAULT_AREA_CHART_COLOR, tooltipValueFormatter: writeValue } = chart;
  const names = {
    actual: seriesNames?.actual ?? t("ChartActual"),
    projected: seriesNames?.projected ?? t("ChartForecast"),
  };
  const ariaLabel =
    chart.ariaLabel ??
    describeSeries(
      [
        { name: names.actual, points: data.filter(({ projected }) => !projected) },
        { name: names.projected, points: data.filter(({ projected }) => projected) },
      ],
      { writeValue, writeX: chart.tooltipLabelFormatter ?? chart.xTickFormatter },
    );
  return (
    <ChartContainer $height={height} style={{ width }}>
      <LateDrawing code={DRAWING} chart={{ ...chart, color, seriesNames: names, ariaLabel }} />
    </ChartContainer>
  );
}
