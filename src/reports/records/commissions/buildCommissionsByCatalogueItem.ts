/*
 * Adds up commissions and sales per catalogue item over the paid payments. Each item is measured
 * either whole or, under a filter of members, by the part those members earned. That part also
 * scales the sales value and the quantity, so all figures of a row follow the same filter.
 */
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import { numberOr } from "../../../core/values/numbers.ts";
import type { CommissionSelection, CommissionsByItemRow } from "./CommissionRows.ts";
import {
  getItemSalesValue,
  listMemberAmounts,
  listPaidPayments,
  pickItems,
  sumAmounts,
} from "./commissionItems.ts";

/** By item id, in the order in which they are first met; the variants of a product share a row. */
export function buildCommissionsByCatalogueItem(
  input: CommissionSelection,
): Map<string, CommissionsByItemRow> {
  const { payments, filteredMembers = [], filteredTypes } = input;
  const rows = new Map<string, CommissionsByItemRow>();
  for (const item of listPaidPayments(payments).flatMap((payment) => pickItems(payment, filteredTypes))) {
    const earned = filteredMembers.length > 0 ? countPart(item, filteredMembers) : countWhole(item);
    // Skips an item in which none of the filtered members has an entry. An entry of zero still
    // counts, and so does an item without commission when nobody is filtered by.
    if (!earned) continue;
    const { id = "", classification, name } = item;
    // Spreading copies the zeros, so adding to a row leaves NOTHING unchanged.
    const row = rows.get(id) ?? { id, classification, name, ...NOTHING };
    rows.set(id, row);
    row.totalSalesComms += earned.sales;
    row.totalServiceComms += earned.services;
    row.totalComms += earned.sales + earned.services;
    row.totalSales += getItemSalesValue(item) * earned.share;
    row.totalSalesCount += numberOr(item.quantity) * earned.share;
  }
  return rows;
}

const NOTHING = {
  totalSalesComms: 0,
  totalServiceComms: 0,
  totalComms: 0,
  totalSales: 0,
  totalSalesCount: 0,
};

const countWhole = ({ commission }: PaymentItem) => ({
  sales: numberOr(commission?.sales?.totalComms),
  services: numberOr(commission?.services?.totalComms),
  share: 1,
});

/** What these members have earned by the item, and which share of its commission that is. */
function countPart({ commission }: PaymentItem, members: readonly string[]) {
  const pick = (workType: "sales" | "services") =>
    listMemberAmounts(commission, workType).filter(([memberId]) => members.includes(memberId));
  const [sales, services] = [pick("sales"), pick("services")];
  if (sales.length + services.length === 0) return undefined;
  const earned = { sales: sumAmounts(sales), services: sumAmounts(services) };
  const total = numberOr(commission?.totalComms);
  // With 4 earned of 10 the share is 0.4: a sale of 100 counts as 40, and a quantity of 2 as 0.8.
  // A total of zero cannot be divided by, so the item then counts in full.
  return { ...earned, share: total === 0 ? 1 : (earned.sales + earned.services) / total };
}
