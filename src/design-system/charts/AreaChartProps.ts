import type { ChartX } from "./ChartX.ts";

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
