import { useMemo, useState } from "react";
import { Pie, PieChart, type PieSectorShapeProps, Sector } from "recharts";
import { roundedNumberOr } from "../../../core/values/numbers.ts";
import { ChartResponsiveContainer } from "../ChartResponsiveContainer.tsx";
import type { PieChartProps } from "../PieChartProps.ts";
import { chartPieCellProps } from "../settings/chartShapeProps.ts";
import { PieActiveSlice } from "./PieActiveSlice.tsx";
import { fitPie } from "./placePieCallOut.ts";

export type PieDrawingProps = Omit<PieChartProps, "height">;

export function PieDrawing({ data, valueFormatter, ariaLabel }: PieDrawingProps) {
  const [activeIndex, setActiveIndex] = useState(0);
  const [{ width, height }, setSize] = useState({ width: 300, height: 300 });
  const slices = useMemo(
    () => data.map(({ title, value, color }) => chartPieCellProps({ title, value, fill: color })),
    [data],
  );
  const shownIndex = Math.min(activeIndex, data.length - 1);
  const figures = data.map(({ value }) => valueFormatter?.(value) ?? String(roundedNumberOr(value)));
  const { outerRadius, textRoom } = fitPie(width, height, figures);

  function drawSlice(slice: PieSectorShapeProps) {
    const shown = data[slice.index];
    if (slice.index !== shownIndex || !shown) return <Sector {...slice} />;
    const value = figures[slice.index] ?? "";
    return (
      <PieActiveSlice slice={slice} title={shown.title} value={value} width={width} textRoom={textRoom} />
    );
  }

  return (
    <ChartResponsiveContainer
      onResize={(width, height) => setSize({ width, height })}
      onKeyDown={({ key }) => {
        if (key === "ArrowRight") setActiveIndex((shownIndex + 1) % data.length);
        if (key === "ArrowLeft") setActiveIndex((shownIndex + data.length - 1) % data.length);
      }}
    >
      <PieChart role="img" tabIndex={0} accessibilityLayer={false} aria-label={ariaLabel}>
        <Pie
          data={slices}
          dataKey="value"
          nameKey="title"
          innerRadius={outerRadius * 0.75}
          outerRadius={outerRadius}
          paddingAngle={5}
          stroke="none"
          rootTabIndex={-1}
          shape={drawSlice}
          onMouseEnter={(_slice, index) => setActiveIndex(index)}
        />
      </PieChart>
    </ChartResponsiveContainer>
  );
}
