/*
 * Puts a pie chart in a container of fixed height, describes its slices in words unless the page
 * does so, and loads the drawing late.
 */
import { ChartContainer } from "./ChartContainer.tsx";
import { createLateDrawing } from "./createLateDrawing.tsx";
import type { PieChartProps } from "./PieChartProps.ts";
import { useChartWords } from "./useChartWords.ts";

const PieDrawing = createLateDrawing(async () => (await import("./drawings/PieDrawing.tsx")).PieDrawing);

/** A ring of slices, one of them with its name and figures. */
export function PieChart({ height = 300, ...chart }: PieChartProps) {
  const { describeSlices } = useChartWords();
  // `??` lets an empty `ariaLabel` from the page stand.
  const ariaLabel = chart.ariaLabel ?? describeSlices(chart.data);
  return (
    <ChartContainer $height={height}>
      <PieDrawing {...chart} ariaLabel={ariaLabel} />
    </ChartContainer>
  );
}
