import { useTranslation } from "react-i18next";
import { formatPercent } from "../../core/values/formatPercent.ts";
import type { ChartX } from "./ChartX.ts";

interface SpokenSeries {
  name: string;
  points: readonly { x: ChartX; y: number }[];
}

interface Writers {
  writeX?: ((x: ChartX) => string) | undefined;
  writeValue?: ((value: number) => string) | undefined;
}

/** What a chart shows, for those who do not see it. */
export function useChartWords() {
  const { t, i18n } = useTranslation();

  function say(parts: string[]): string {
    if (parts.length === 0) return t("ChartIsEmpty");
    const list = new Intl.ListFormat(i18n.language, { type: "unit" });
    return t("ChartShows", { parts: list.format(parts) });
  }

  return {
    describeSeries: (series: readonly SpokenSeries[], { writeX = String, writeValue = String }: Writers) =>
      say(
        series.flatMap(({ name, points }) => {
          const [first, ...others] = points;
          if (first === undefined) return [];
          const highest = others.reduce((best, point) => (point.y > best.y ? point : best), first);
          const words = { name, value: writeValue(highest.y), place: writeX(highest.x) };
          return t("ChartSeriesHighest", words).trim(); // a single line may have no name
        }),
      ),
    describeSlices: (slices: readonly { title: string; value: number }[]) => {
      const total = slices.reduce((sum, { value }) => sum + value, 0);
      return say(
        slices.map(({ title, value }) => `${title} ${formatPercent({ num: (value / total) * 100 })}`),
      );
    },
  };
}
