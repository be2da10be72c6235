import { ChartContainer } from "./ChartContainer.tsx";
import type { PieDrawingProps } from "./drawings/PieDrawing.tsx";
import { type DrawingCode, LateDrawing } from "./LateDrawing.tsx";
import type { PieChartProps } from "./PieChartProps.ts";
import { useChartWords } from "./useChartWords.ts";

const DRAWING: DrawingCode<PieDrawingProps> = {
  load: async () => (await import("./drawings/PieDrawing.tsx")).PieDrawing,
};

/** A ring of slices, one of them with its name and figures. */
export function PieChart({ height = 300, ...chart }: PieChartProps) {
  const { describeSlices } = useChartWords();
  const ariaLabel = chart.ariaLabel ?? describeSlices(chart.data);
  return (
    <ChartContainer $height={height}>
      <LateDrawing code={DRAWING} chart={{ ...chart, ariaLabel }} />
    </ChartContainer>
  );
}
