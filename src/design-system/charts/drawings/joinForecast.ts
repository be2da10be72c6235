import type { AreaPoint } from "../AreaChartProps.ts";

/** The forecast starts at the last actual point, so that its dashed line joins the solid one. */
export function joinForecast(points: readonly AreaPoint[]) {
  const firstProjected = points.findIndex(({ projected }) => projected);
  return points.map((point, index) => ({
    ...point,
    yActual: point.projected ? undefined : point.y,
    yProjected: point.projected || index === firstProjected - 1 ? point.y : undefined,
  }));
}
