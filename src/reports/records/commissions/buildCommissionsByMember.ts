/*
 * Adds up commissions and sales per member over the paid payments. Each item is first divided
 * among everybody who has an amount in it, and the filter of members is applied to the finished
 * shares. Filtering therefore hides rows but never changes the figures of those that stay.
 */
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { CommissionSelection, CommissionsByMemberRow } from "./CommissionRows.ts";
import {
  getItemSalesValue,
  listMemberAmounts,
  listPaidPayments,
  pickItems,
  sumAmounts,
} from "./commissionItems.ts";

/** By member id, in the order in which they are first met. */
export function buildCommissionsByMember(input: CommissionSelection): Map<string, CommissionsByMemberRow> {
  const { payments, filteredMembers = [], filteredTypes } = input;
  const rows = new Map<string, CommissionsByMemberRow>();
  for (const payment of listPaidPayments(payments)) {
    for (const item of pickItems(payment, filteredTypes)) {
      for (const share of divideItem(item)) {
        const { memberId, sales, services } = share;
        if (filteredMembers.length > 0 && !filteredMembers.includes(memberId)) continue;
        const row = rows.get(memberId) ?? createRow(memberId);
        rows.set(memberId, row);
        // Keeps the first name that is not empty; later payments fill it in if earlier ones lack
        // it.
        row.name ||= findName(payment, memberId);
        row.totalSalesComms += sales;
        row.totalServicesComms += services;
        row.totalComms += sales + services;
        row.totalSales += share.salesValue;
        // Counts item lines sold, not their quantity. Two sellers of one item each count it once.
        row.totalSalesCount += sales > 0 ? 1 : 0;
      }
    }
  }
  return rows;
}

/** The item's sales value goes to those who earn by selling it, in proportion to that. */
function divideItem(item: PaymentItem) {
  const salesAmounts = listMemberAmounts(item.commission, "sales");
  const sales = new Map(salesAmounts);
  const services = new Map(listMemberAmounts(item.commission, "services"));
  const total = sumAmounts(salesAmounts);
  const value = getItemSalesValue(item);
  // With a value of 100 and sales commissions of 6 and 2, the sellers get 75 and 25. A member who
  // earned by service alone gets a row with a sales value of 0.
  return [...new Set([...sales.keys(), ...services.keys()])].map((memberId) => {
    const earned = sales.get(memberId) ?? 0;
    return {
      memberId,
      sales: earned,
      services: services.get(memberId) ?? 0,
      salesValue: total !== 0 ? (value * earned) / total : 0,
    };
  });
}

const createRow = (memberId: string): CommissionsByMemberRow => ({
  memberId,
  name: undefined,
  totalSalesComms: 0,
  totalServicesComms: 0,
  totalComms: 0,
  totalSales: 0,
  totalSalesCount: 0,
});

const findName = ({ members }: Payment, memberId: string) =>
  members?.find((member) => member?.userId === memberId)?.name;
