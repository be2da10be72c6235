import type { ColumnDefinition } from "../collection/table/ColumnDefinition.ts";

type InitialColumnSizes = {
  /** The columns share the whole container. */
  fullWidth?: boolean | undefined;
  /** In px. */
  containerWidth: number | undefined;
  columns: readonly Pick<ColumnDefinition, "id" | "size">[];
};

/** The widths in px with which a table starts; none while its container is not measured. */
export function getInitialColumnSizes(table: InitialColumnSizes): Record<string, number> {
  const { fullWidth, containerWidth, columns } = table;
  if (!containerWidth || columns.length === 0) return {};
  const widths = columns.map(({ size }) => size ?? containerWidth / columns.length);
  const total = widths.reduce((sum, width) => sum + width, 0);
  const scale = fullWidth && total > 0 ? containerWidth / total : 1;
  return Object.fromEntries(columns.map(({ id }, index) => [id, (widths[index] ?? 0) * scale]));
}
