import type { RollMeasures, SheetMeasures } from "./pdfMeasures.ts";

/** Of a character in an amount, on average, in font sizes. */
const FIGURE_WIDTH = 0.55;

/**
 * The weights of the item table. Amounts in rupiah or dong outgrow their columns, and the names give way to them.
 * `figures` holds the texts of each column, and none for the column of names.
 */
export function widenColumns(
  { weights, tableWidth, cellPadding, styles }: SheetMeasures | RollMeasures,
  figures: (string[] | undefined)[],
): number[] {
  const measure = (text: string) => text.length * FIGURE_WIDTH * styles.p.fontSize + 1.5 * cellPadding;
  const widened = weights.map((weight, column) =>
    Math.max(weight, ...(figures[column] ?? []).map((text) => measure(text) / tableWidth)),
  );
  const excess = widened.reduce((sum, weight) => sum + weight, -1);
  return widened.map((weight, column) => (figures[column] ? weight : Math.max(weight - excess, 0.1)));
}
