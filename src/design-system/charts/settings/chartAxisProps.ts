import type { XAxisProps, YAxisProps } from "recharts";
import { tokenVar } from "../../tokens/tokenVar.ts";

export type YDomain = readonly [minimum: number, maximum: number];

export const CHART_TICK = {
  fill: tokenVar("color.text.subtle"),
  fontSize: tokenVar("font.size.body.small"),
};

export const CHART_GRID = {
  stroke: tokenVar("color.border.container"),
  strokeDasharray: "3 3",
  vertical: false,
  syncWithTicks: true,
};

const AXIS_TITLE = {
  fill: tokenVar("color.text.default"),
  fontSize: tokenVar("font.size.body.small"),
  fontWeight: tokenVar("font.weight.regular"),
};

export function chartXAxisProps() {
  return {
    tick: CHART_TICK,
    stroke: tokenVar("color.border.list"),
    axisLine: { stroke: tokenVar("color.border.list"), strokeWidth: 1 },
    tickLine: false,
    tickMargin: 8,
  } satisfies XAxisProps;
}

type ChartYAxisSettings = Omit<YAxisProps, "domain"> & { domain?: YDomain | undefined };

export function chartYAxisProps({ domain, ...overrides }: ChartYAxisSettings = {}) {
  return {
    tick: CHART_TICK,
    tickLine: false,
    axisLine: false,
    width: "auto" as const,
    ...overrides,
    // Round figures: the library's own way ends with the odd one of the domain.
    ...(domain && { domain: roundDomain(domain), niceTicks: "none" as const }),
  } satisfies YAxisProps;
}

/** Makes room for the title below the labels, which take `height` px. */
export const xAxisTitle = (title: string | undefined, height = 30) => ({
  height: title ? height + 20 : height,
  label: title ? { value: title, position: "insideBottom" as const, style: AXIS_TITLE } : undefined,
});

export const yAxisTitle = (title: string | undefined) =>
  title
    ? {
        value: title,
        angle: -90,
        position: "insideLeft" as const,
        style: { ...AXIS_TITLE, textAnchor: "middle" as const },
      }
    : undefined;

/** Full steps, and room above the highest value: [0, 57] becomes [0, 66]. */
function roundDomain([lowest, highest]: YDomain): [number, number] {
  const power = highest > 0 ? 10 ** Math.floor(Math.log10(highest)) : 1;
  const step = highest > 0 && power === 1 ? 10 : power;
  return [
    lowest < 0 ? Math.floor(lowest / step) * step : 0,
    // Not times 1.1, which is no binary number: 200 would give 220.00000000000003.
    (Math.ceil(highest / step) * step * 11) / 10,
  ];
}
