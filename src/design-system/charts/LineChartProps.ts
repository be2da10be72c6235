import type { ChartX } from "./ChartX.ts";
import type { YDomain } from "./settings/chartAxisProps.ts";
import type { ChartLineSettings } from "./settings/chartShapeProps.ts";

interface LineDescription {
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
