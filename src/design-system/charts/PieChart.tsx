import { ChartContainer } from "./ChartContainer.tsx";
import type { PieDrawingProps } from "./drawings/PieDrawing.tsx";
import { type DrawingCode, LateDrawing } from "./LateDrawing.tsx";
import { useChartWords } from "./useChartWords.ts";

export interface PieSlice {
  title: string;
  value: number;
  color?: string | undefined;
}

export type PieChartProps = {
  data: readonly PieSlice[];
  height?: number | string | undefined;
  /** Rounded to two decimals without it. */
  valueFormatter?: ((value: number) => string) | undefined;
  /** Says what the chart shows; without it, each slice is named with its share. */
  ariaLabel?: string | undefined;
};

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
