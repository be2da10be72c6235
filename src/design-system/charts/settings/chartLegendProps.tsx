import type { DefaultLegendContentProps, LegendProps } from "recharts";
import { tokenVar } from "../../tokens/tokenVar.ts";
import styles from "../chart.module.css";

export const chartLegendProps = (overrides: Omit<LegendProps, "ref"> = {}) => ({
  verticalAlign: "bottom" as const,
  align: "left" as const,
  layout: "horizontal" as const,
  wrapperStyle: {
    fontFamily: tokenVar("font.family.body"),
    fontSize: tokenVar("font.size.body.small"),
  },
  itemSorter: null, // as the series come
  content: ChartLegend,
  ...overrides,
});

function ChartLegend({ payload = [] }: DefaultLegendContentProps) {
  return (
    <ul className={styles.legend}>
      {payload.map(({ value, color }) => (
        <li key={value} className={styles.legendItem}>
          <span className={styles.legendColor} style={{ background: color }} />
          {value}
        </li>
      ))}
    </ul>
  );
}
