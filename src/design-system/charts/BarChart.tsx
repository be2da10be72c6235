/*
 * Gives a bar chart its container and a spoken description, and passes the rest to a drawing that
 * is loaded late.
 */
import type { BarChartProps } from "./BarChartProps.ts";
import { ChartContainer } from "./ChartContainer.tsx";
import { createLateDrawing } from "./createLateDrawing.tsx";
import { useChartWords } from "./useChartWords.ts";

const BarDrawing = createLateDrawing(async () => (await import("./drawings/BarDrawing.tsx")).BarDrawing);

export function BarChart({ height = "300px", ...chart }: BarChartProps) {
  const { describeSeries } = useChartWords();
  const { series, i18nStrings } = chart;
  // The description uses the same formatters as the axes, so a listener gets the values as they
  // are written on the chart.
  const ariaLabel =
    chart.ariaLabel ??
    describeSeries(
      series.map(({ title, data }) => ({ name: title, points: data })),
      { writeX: i18nStrings?.xTickFormatter, writeValue: i18nStrings?.yTickFormatter },
    );
  return (
    <ChartContainer $height={height}>
      <BarDrawing {...chart} ariaLabel={ariaLabel} />
    </ChartContainer>
  );
}
