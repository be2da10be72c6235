import { ChartContainer } from "./ChartContainer.tsx";
import type { ChartX } from "./ChartX.ts";
import type { LineDrawingProps } from "./drawings/LineDrawing.tsx";
import { type DrawingCode, LateDrawing } from "./LateDrawing.tsx";
import type { YDomain } from "./settings/chartAxisProps.ts";
import type { ChartLineSettings } from "./settings/chartShapeProps.ts";
import { useChartWords } from "./useChartWords.ts";

export interface LineDescription {
  /** The field of the rows. */
  dataKey: string;
  name: string;
  color?: string | undefined;
  /** Laid over the kit's own. */
  lineProps?: Partial<ChartLineSettings> | undefined;
}

export type LineChartProps = {
  data: readonly object[];
  lines?: readonly LineDescription[] | undefined;
  /** The field of a single line, which is named by `yTitle`. */
  dataKey?: string | undefined;
  lineProps?: Partial<ChartLineSettings> | undefined;
  xAxisDataKey: string;
  xTitle?: string | undefined;
  yTitle?: string | undefined;
  xTickFormatter?: ((x: ChartX) => string) | undefined;
  yTickFormatter?: ((value: number) => string) | undefined;
  height?: number | string | undefined;
  width?: number | string | undefined;
  margin?: { top?: number; right?: number; bottom?: number; left?: number } | undefined;
  domain?: YDomain | undefined;
  tooltipValueFormatter?: ((value: number) => string) | undefined;
  tooltipLabelFormatter?: ((x: ChartX) => string) | undefined;
  /** Says what the chart shows; without it, the highest value of each line is named. */
  ariaLabel?: string | undefined;
};

const DRAWING: DrawingCode<LineDrawingProps> = {
  load: async () => (await import("./drawings/LineDrawing.tsx")).LineDrawing,
};

export function LineChart({ height = 300, width, ...chart }: LineChartProps) {
  const { describeSeries } = useChartWords();
  const { data, lines, dataKey, xAxisDataKey, yTitle = "" } = chart;
  const shown = lines ?? (dataKey ? [{ dataKey, name: yTitle }] : []);
  const ariaLabel =
    chart.ariaLabel ??
    describeSeries(
      shown.map((line) => ({ name: line.name, points: readPoints(data, xAxisDataKey, line.dataKey) })),
      {
        writeX: chart.tooltipLabelFormatter ?? chart.xTickFormatter,
        writeValue: chart.tooltipValueFormatter ?? chart.yTickFormatter,
      },
    );
  return (
    <ChartContainer $height={height} style={{ width }}>
      <LateDrawing code={DRAWING} chart={{ ...chart, ariaLabel }} />
    </ChartContainer>
  );
}

function readPoints(rows: readonly object[], xKey: string, yKey: string) {
  return rows.flatMap((row) => {
    const x: unknown = Reflect.get(row, xKey);
    const y: unknown = Reflect.get(row, yKey);
    return (typeof x === "string" || typeof x === "number") && typeof y === "number" ? { x, y } : [];
  });
}
