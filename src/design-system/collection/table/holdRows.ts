// The row in which somebody works stays in the document: with it the focus would go, and what is typed be sent.
import { defaultRangeExtractor, type Range } from "@tanstack/react-virtual";

/** The rows to draw: those in view and the held ones. */
export const withHeldRows = (range: Range, held: readonly number[]): number[] =>
  [...new Set([...defaultRangeExtractor(range), ...held])].sort((a, b) => a - b);

/**
 * The order of the rows in the document. It is that of the list, until the held row would be moved past rows that stood
 * behind it: an element that moves loses the focus. Those rows stay behind it, and only look as if they did not.
 */
export function orderRows<Row extends { key: unknown }>(
  rows: readonly Row[],
  drawnKeys: readonly unknown[],
  heldKey: string | undefined,
): readonly Row[] {
  const place = drawnKeys.indexOf(heldKey);
  const held = rows.findIndex(({ key }) => key === heldKey);
  const passing =
    place < 0 || held < 0 ? [] : rows.slice(0, held).filter(({ key }) => drawnKeys.indexOf(key) > place);
  if (passing.length === 0) return rows;
  const others = rows.filter((row) => !passing.includes(row));
  return others.toSpliced(held - passing.length + 1, 0, ...passing);
}
