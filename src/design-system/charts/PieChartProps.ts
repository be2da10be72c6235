interface PieSlice {
  title: string;
  value: number;
  color?: string | undefined;
}

export type PieChartProps = {
  data: readonly PieSlice[];
  height?: number | string | undefined;
  /** Rounded to two decimals without it. */
  valueFormatter?: ((value: number) => string) | undefined;
  /** Says what the chart shows; without it, each slice is named with its share. */
  ariaLabel?: string | undefined;
};
