// The row in which somebody works stays in the document: with it the focus would go, and what is typed be sent.
import { defaultRangeExtractor, type Range } from "@tanstack/react-virtual";

/** The rows to draw: those in view and the held ones. */
export const withHeldRows = (range: Range, held: readonly number[]): number[] =>
  [...new Set([...defaultRangeExtractor(range), ...held])].sort((a, b) => a - b);

/**
 * The order of the rows in the document. It is that of the list, but the held row is not moved past those that stood
 * behind it: an element that moves loses the focus. Where a row is seen does not depend on this order.
 */
export function orderRows<Row extends { key: unknown }>(
  rows: readonly Row[],
  drawnKeys: readonly unknown[],
  heldKey: string | undefined,
): readonly Row[] {
  const place = drawnKeys.indexOf(heldKey);
  const held = rows.findIndex(({ key }) => key === heldKey);
  if (place < 0 || held < 0) return rows;
  const stoodBehind = ({ key }: Row) => drawnKeys.indexOf(key) > place;
  const before = rows.slice(0, held);
  return [
    ...before.filter((row) => !stoodBehind(row)),
    ...rows.slice(held, held + 1),
    ...before.filter(stoodBehind),
    ...rows.slice(held + 1),
  ];
}
