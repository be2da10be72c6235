/*
 * Describes a line chart in words and passes it to a drawing that is loaded late. The lines come
 * from `lines` or from the single `dataKey`, and their points are read from the rows by field name
 * for the description only.
 */
import { ChartContainer } from "./ChartContainer.tsx";
import { createLateDrawing } from "./createLateDrawing.tsx";
import type { LineChartProps } from "./LineChartProps.ts";
import { useChartWords } from "./useChartWords.ts";

const LineDrawing = createLateDrawing(async () => (await import("./drawings/LineDrawing.tsx")).LineDrawing);

export function LineChart({ height = 300, width, ...chart }: LineChartProps) {
  const { describeSeries } = useChartWords();
  const { data, lines, dataKey, xAxisDataKey, yTitle = "" } = chart;
  // `lines` wins over `dataKey`; with neither, there is nothing to describe.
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
      <LineDrawing {...chart} ariaLabel={ariaLabel} />
    </ChartContainer>
  );
}

function readPoints(rows: readonly object[], xKey: string, yKey: string) {
  return rows.flatMap((row) => {
    const x: unknown = Reflect.get(row, xKey);
    const y: unknown = Reflect.get(row, yKey);
    // A row without a usable x or a numeric y is left out of the description, while a y of 0 stays
    // in.
    return (typeof x === "string" || typeof x === "number") && typeof y === "number" ? { x, y } : [];
  });
}
