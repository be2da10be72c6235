/*
 * Works out the words and the default colour of an area chart and leaves the drawing to a part
 * that is loaded late. Height and width stay on the container, which therefore holds its place
 * before the drawing arrives; the other props go on to it.
 */
import { useTranslation } from "react-i18next";
import type { AreaChartProps } from "./AreaChartProps.ts";
import { ChartContainer } from "./ChartContainer.tsx";
import { createLateDrawing } from "./createLateDrawing.tsx";
import { useChartWords } from "./useChartWords.ts";

export const DEFAULT_AREA_CHART_COLOR = "#F5C542";

/**
 * Made once at module level: made during a render, it would be a new component each time and React
 * would mount the chart afresh.
 */
const AreaDrawing = createLateDrawing(async () => (await import("./drawings/AreaDrawing.tsx")).AreaDrawing);

/** One series as a filled line, which goes on dashed where it is a forecast. */
export function AreaChart({ height = 200, width, seriesNames, ...chart }: AreaChartProps) {
  const { t } = useTranslation();
  const { describeSeries } = useChartWords();
  const { data, color = DEFAULT_AREA_CHART_COLOR, tooltipValueFormatter: writeValue } = chart;
  const names = {
    actual: seriesNames?.actual ?? t("ChartActual"),
    projected: seriesNames?.projected ?? t("ChartForecast"),
  };
  // A point without `projected` counts as actual.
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
      <AreaDrawing {...chart} color={color} seriesNames={names} ariaLabel={ariaLabel} />
    </ChartContainer>
  );
}
