import { sumCounted } from "./buildCommissionsByPayment.ts";
import type { CommissionsByPaymentRow, CommissionTotals } from "./CommissionRows.ts";

/** With a filter of members, each payment counts for the share of its commission that is theirs. */
export const sumPaymentRows = (
  rows: readonly CommissionsByPaymentRow[],
  filteredMembers: readonly string[],
): CommissionTotals =>
  sumRows(
    rows.map((row) => {
      const counted = sumCounted(row, filteredMembers).total;
      const all = sumCounted(row, []).total;
      const share = filteredMembers.length === 0 ? 1 : all !== 0 ? counted / all : 0;
      return { totalSales: row.adjustedTotal * share, totalComms: counted, totalSalesCount: 1 };
    }),
  );

export const sumRows = (rows: Iterable<CommissionTotals>): CommissionTotals =>
  sumFields(rows, ["totalSales", "totalComms", "totalSalesCount"]);

export function sumFields<Name extends string>(
  rows: Iterable<Record<Name, number>>,
  names: readonly Name[],
): Record<Name, number> {
  const list = [...rows];
  const sums = names.map((name) => [name, list.reduce((sum, row) => sum + (row[name] || 0), 0)] as const);
  return Object.fromEntries(sums.map(([name, sum]) => [name, dropNoise(sum)])) as Record<Name, number>;
}

/**
 * The views add the same amounts in different orders, and binary sums then differ in their last digits. Where half a
 * cent is left over, one view would round it up and another down.
 */
const dropNoise = (sum: number): number => Math.round(sum * 1e6) / 1e6;
