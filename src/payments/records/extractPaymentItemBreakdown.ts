// What payments add to the figures by method, by kind of item, by item and by member.
import {
  ITEM_PURPOSE,
  PAYMENT_LOCATION,
  PAYMENT_PURPOSE,
  PAYMENT_STATUS,
} from "../../../contracts/payments.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import type { CatalogueSalesEntry, ItemBreakdown } from "../../../contracts/records/SalesReportData.ts";
import { logger } from "../../core/logging/logger.ts";
import { isPaidNow } from "./paymentLines.ts";

export function extractPaymentItemBreakdown(payment: Payment): ItemBreakdown {
  const breakdown = createItemBreakdown();
  addItemBreakdown(breakdown, payment);
  return breakdown;
}

/**
 * Builds new maps on each call, because addItemBreakdown writes into the ones it is given.
 */
export const createItemBreakdown = (): ItemBreakdown => ({
  itemsByPaymentMethod: {},
  itemsByCatalogueType: {},
  itemsByCatalogueId: {},
  itemsByMember: {},
});

/** Adds in place: a copy of the maps for each of 50,000 payments would take minutes. */
export function addItemBreakdown(sums: ItemBreakdown, payment: Payment): void {
  if (payment.status !== PAYMENT_STATUS.PAID) return;
  // Methods are added before the return below, so deposits and online payments still count by
  // method, though their items do not.
  addMethods(sums.itemsByPaymentMethod, payment);
  const { purpose, paymentLocation, items } = payment;
  if (purpose === PAYMENT_PURPOSE.DEPOSIT || paymentLocation === PAYMENT_LOCATION.ONLINE) return;
  for (const item of items ?? []) {
    if (!item) continue;
    addItem(sums.itemsByCatalogueType, item.classification || UNCLASSIFIED, item);
    addItem(sums.itemsByCatalogueId, findItemKey(item), item);
    addMembers(sums.itemsByMember, item);
  }
}

function addMethods(sums: ItemBreakdown["itemsByPaymentMethod"], payment: Payment): void {
  // Lines that isPaidNow rejects are left out. The total stands in only when the payment lists no
  // lines; if it has lines and all are rejected, nothing is added.
  const lines = payment.payments?.length
    ? payment.payments.filter((line) => line && isPaidNow(line))
    : [{ paymentMethod: undefined, total: payment.totalIncludingTax }];
  for (const { paymentMethod, total } of lines) {
    const method = paymentMethod || payment.paymentMode || "Unknown";
    sums[method] = (sums[method] ?? 0) + (total ?? 0);
  }
}

const UNCLASSIFIED = "Unclassified";
const { TOPUP, TOPUP_CREDIT, PACKAGE, REWARD_PTS_REDEEM, DEPOSIT } = ITEM_PURPOSE;

/**
 * Decides which items share one entry. Top-ups are tested before the id, so they merge into one
 * entry per purpose whatever was sold. Other items go by id, or by id and variant, as in
 * colour##long, and those without an id are logged and gathered under UNCLASSIFIED.
 */
function findItemKey(item: PaymentItem): string {
  const { id, variantId, name, classification, purposeId, totalExcludingTax, quantity } = item;
  if (purposeId === TOPUP || purposeId === TOPUP_CREDIT) return purposeId;
  if (id) return variantId ? `${id}##${variantId}` : id;
  const found = { name, classification, purposeId, totalExcludingTax, quantity };
  logger.warn("[Sales Report] Item without ID found:", found);
  return UNCLASSIFIED;
}

/**
 * Items of these purposes are still counted, but add nothing to totalSales. An item without a
 * purpose is a sale.
 */
const NO_SALE: readonly unknown[] = [REWARD_PTS_REDEEM, PACKAGE, TOPUP, TOPUP_CREDIT, DEPOSIT];

function addItem(entries: Record<string, CatalogueSalesEntry>, key: string, item: PaymentItem): void {
  const { id, variantId, name, variantName, purposeId, quantity, totalExcludingTax } = item;
  const entry = entries[key] ?? { name: undefined, count: 0, totalSales: 0, redemptionCount: 0 };
  // The first name found stays, and later items do not rename the entry. An item with a variant
  // but no variantName reads as Colour (-).
  entry.name ||= name && id && variantId ? `${name} (${variantName ?? "-"})` : name || variantName;
  entry.count += quantity ?? 0;
  if (!NO_SALE.includes(purposeId)) entry.totalSales += totalExcludingTax ?? 0;
  // Counts lines and not quantity: a redeemed line with quantity 3 adds 3 to count but 1 here.
  if (purposeId === PACKAGE) entry.redemptionCount += 1;
  entries[key] = entry;
}

const NOTHING_EARNED = {
  totalSales: 0,
  totalCommission: 0,
  totalServiceCommission: 0,
  totalSalesCommission: 0,
};

function addMembers(entries: ItemBreakdown["itemsByMember"], item: PaymentItem): void {
  const sales = item.commission?.sales?.membersComms ?? {};
  const services = item.commission?.services?.membersComms ?? {};
  // Amounts may be null, and || 0 keeps them from spoiling the sum.
  const allSales = Object.values(sales).reduce<number>((sum, amount) => sum + (amount || 0), 0);
  // Merging the two maps visits a member with both kinds of commission once.
  for (const userId of Object.keys({ ...sales, ...services })) {
    const forSales = sales[userId] || 0;
    const forServices = services[userId] || 0;
    // Copied, because the lines below add to the entry and would otherwise change the shared
    // constant.
    const entry = entries[userId] ?? { ...NOTHING_EARNED };
    // The item's sales are split by share of sales commission: with 30 and 10 on an item of 100,
    // the members get 75 and 25. If no sales commission was given, the share is 0, which also
    // avoids dividing by zero.
    entry.totalSales += allSales === 0 ? 0 : (item.totalExcludingTax || 0) * (forSales / allSales);
    entry.totalCommission += forSales + forServices;
    entry.totalServiceCommission += forServices;
    entry.totalSalesCommission += forSales;
    entries[userId] = entry;
  }
}
