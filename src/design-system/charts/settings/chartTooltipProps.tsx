import type { TooltipContentProps } from "recharts";
import { Text } from "../../typography/Text.tsx";
import type { ChartX } from "../ChartX.ts";
import styles from "../chart.module.css";

interface ChartTooltipSettings {
  valueFormatter?: ((value: number) => string) | undefined;
  labelFormatter?: ((label: ChartX) => string) | undefined;
}

export const chartTooltipProps = (settings: ChartTooltipSettings) => ({
  cursor: false,
  content: ({ active, label, payload }: TooltipContentProps) => (
    <ChartTooltip active={active} label={label} payload={payload} {...settings} />
  ),
});

type ChartTooltipProps = Pick<TooltipContentProps, "active" | "label" | "payload"> & ChartTooltipSettings;

function ChartTooltip({
  active,
  label,
  payload,
  valueFormatter,
  labelFormatter = String,
}: ChartTooltipProps) {
  if (!active || payload.length === 0) return null;
  const rows = payload.filter(({ value, type }) => value !== undefined && value !== null && type !== "none");
  return (
    <div className={styles.tooltip}>
      {label !== undefined && (
        <Text $preset="h5" className={styles.tooltipLabel}>
          {labelFormatter(label)}
        </Text>
      )}
      <ul className={styles.tooltipRows}>
        {rows.map(({ graphicalItemId, color, name, value }) => (
          <li key={graphicalItemId} className={styles.tooltipRow}>
            <span className={styles.tooltipColor} style={{ background: color }} />
            {name}
            <span className={styles.tooltipValue}>
              {valueFormatter && typeof value === "number" ? valueFormatter(value) : String(value)}
            </span>
          </li>
        ))}
      </ul>
    </div>
  );
}
