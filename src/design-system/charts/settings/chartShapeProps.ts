// How every bar, line and slice of the kit's charts is drawn.
import type { BarProps, LineProps } from "recharts";
import { tokenVar } from "../../tokens/tokenVar.ts";

/** Of a line without a colour of its own. */
const LINE_COLOR = "#8884d8";

export const resolveChartColor = (color: string | undefined): string =>
  color || tokenVar("color.solid.brand");

type ChartBarSettings = Omit<BarProps, "fill" | "ref"> & {
  fill?: string | undefined;
  /** On top of each other instead of side by side. */
  stackedBars?: boolean | undefined;
};

export function chartBarProps({ fill, stackedBars, stackId, ...settings }: ChartBarSettings) {
  return {
    // Few bars would be blocks otherwise.
    maxBarSize: 56,
    ...settings,
    fill: resolveChartColor(fill),
    radius: [4, 4, 0, 0] as [number, number, number, number],
    stackId: stackId ?? (stackedBars ? "a" : undefined),
    minPointSize: 2,
  };
}

export type ChartLineSettings = Omit<LineProps, "ref">;

export const chartLineProps = ({ stroke = LINE_COLOR, ...settings }: ChartLineSettings) => ({
  type: "monotone" as const,
  activeDot: { r: 8 },
  stroke: resolveChartColor(stroke),
  ...settings,
});

export const chartPieCellProps = <Settings extends { fill?: string | undefined }>(settings: Settings) => ({
  ...settings,
  fill: resolveChartColor(settings.fill),
});
