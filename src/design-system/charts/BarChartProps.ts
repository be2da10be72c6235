import type { ChartX } from "./ChartX.ts";
import type { YDomain } from "./settings/chartAxisProps.ts";

export interface BarSeries {
  title: string;
  type?: "bar";
  color?: string | undefined;
  data: readonly { x: ChartX; y: number }[];
}

export type BarChartProps = {
  series: readonly BarSeries[];
  /** The places on the x axis, in their order. */
  xDomain: readonly ChartX[];
  yDomain?: YDomain | undefined;
  height?: number | string | undefined;
  i18nStrings?:
    | { xTickFormatter?: (x: ChartX) => string; yTickFormatter?: (value: number) => string }
    | undefined;
  /** Says what the chart shows; without it, the highest value of each series is named. */
  ariaLabel?: string | undefined;
  stackedBars?: boolean | undefined;
  xTitle?: string | undefined;
  yTitle?: string | undefined;
};
