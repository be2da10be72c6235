// The sales figures by method, by kind of item, by item and by member.
import { ITEM_PURPOSE, PAYMENT_LOCATION, PAYMENT_PURPOSE } from "../../contracts/payments.ts";
import type { Payment, PaymentItem, SubPayment } from "../../contracts/records/Payment.ts";
import type {
  CatalogueSalesEntry,
  ItemBreakdown,
  MemberSalesEntry,
} from "../../contracts/records/SalesReportData.ts";

/**
 * Typed as unknown so that includes accepts a purposeId of whatever type, a missing one too.
 */
const VALUE_ITEMS: readonly unknown[] = [ITEM_PURPOSE.TOPUP, ITEM_PURPOSE.TOPUP_CREDIT];
/**
 * Items with these purposes are still counted by quantity, but describeSale sets their totalSales
 * to 0.
 */
const BRINGS_NO_SALE: readonly unknown[] = [
  ...VALUE_ITEMS,
  ITEM_PURPOSE.REWARD_PTS_REDEEM,
  ITEM_PURPOSE.PACKAGE,
  ITEM_PURPOSE.DEPOSIT,
];

/**
 * Goes over the payments once and fills four maps. The tally by method takes in every payment
 * given, while the other three depend on listSold, which yields nothing for deposits and online
 * payments.
 */
export function tallyItems(payments: readonly Payment[]): ItemBreakdown {
  const methods = new Map<string, number>();
  const kinds = new Map<string, CatalogueSalesEntry>();
  const goods = new Map<string, CatalogueSalesEntry>();
  const earners = new Map<string, MemberSalesEntry>();
  for (const payment of payments) {
    for (const { method, amount } of listTenders(payment)) {
      methods.set(method, (methods.get(method) ?? 0) + amount);
    }
    for (const item of listSold(payment)) {
      const sale = describeSale(item);
      // The same sale goes in under its kind and under its key, so both breakdowns add up to the
      // same count and totalSales.
      addSale(kinds, item.classification || "Unclassified", sale);
      addSale(goods, keyOf(item), sale);
      for (const [userId, earned] of shareOut(item)) addEarnings(earners, userId, earned);
    }
  }
  return {
    itemsByPaymentMethod: Object.fromEntries(methods),
    itemsByCatalogueType: Object.fromEntries(kinds),
    itemsByCatalogueId: Object.fromEntries(goods),
    itemsByMember: Object.fromEntries(earners),
  };
}

function listTenders(payment: Payment) {
  const mode = payment.paymentMode || "Unknown";
  // A payment without lines counts in full under its mode. With lines, only those of listPaidNow
  // count: a DEPOSIT line of 30 beside a cash line of 70 adds 70 to cash and nothing else.
  if (!payment.payments?.length) return [{ method: mode, amount: payment.totalIncludingTax ?? 0 }];
  return listPaidNow(payment).map(({ paymentMethod, total }) => ({
    method: paymentMethod || mode,
    amount: total ?? 0,
  }));
}

/** Without what came off the bill because it had been paid before. */
export const listPaidNow = ({ payments }: Payment): SubPayment[] =>
  (payments ?? []).filter((line) => line && line.type !== "DEPOSIT" && line.type !== "PREVIOUS");

/**
 * Null entries are dropped here, because the functions that take an item read its fields without a
 * check.
 */
const listSold = ({ purpose, paymentLocation, items }: Payment): PaymentItem[] =>
  purpose === PAYMENT_PURPOSE.DEPOSIT || paymentLocation === PAYMENT_LOCATION.ONLINE
    ? []
    : (items ?? []).filter(Boolean);

/**
 * Top-ups are put together by purpose, whatever their id. Other items are keyed by id and variant:
 * "a1" with "v2" gives "a1##v2", and "a1" alone stays "a1". Without an id the key is
 * "Unclassified", even if there is a variant.
 */
const keyOf = ({ purposeId, id, variantId }: PaymentItem): string =>
  VALUE_ITEMS.includes(purposeId)
    ? String(purposeId)
    : [id, variantId].filter(Boolean).length === 2
      ? `${id}##${variantId}`
      : id || "Unclassified";

/**
 * An item with name, id and variant is named like "Cut (Long)", with "-" for a missing variant
 * name. A package item counts as one redemption per line, whatever its quantity.
 */
const describeSale = (item: PaymentItem): CatalogueSalesEntry => ({
  name:
    item.name && item.id && item.variantId
      ? `${item.name} (${item.variantName ?? "-"})`
      : item.name || item.variantName,
  count: item.quantity ?? 0,
  totalSales: BRINGS_NO_SALE.includes(item.purposeId) ? 0 : (item.totalExcludingTax ?? 0),
  redemptionCount: item.purposeId === ITEM_PURPOSE.PACKAGE ? 1 : 0,
});

/**
 * The first non-empty name found for a key stays; later sales only add to the numbers.
 */
function addSale(entries: Map<string, CatalogueSalesEntry>, key: string, sale: CatalogueSalesEntry): void {
  const entry = entries.get(key);
  entries.set(key, {
    name: entry?.name || sale.name,
    count: (entry?.count ?? 0) + sale.count,
    totalSales: (entry?.totalSales ?? 0) + sale.totalSales,
    redemptionCount: (entry?.redemptionCount ?? 0) + sale.redemptionCount,
  });
}

/** Who earns sales commission on an item has sold it, in proportion; who only worked on it has not. */
function shareOut({ commission, totalExcludingTax }: PaymentItem): Map<string, MemberSalesEntry> {
  // An item without commission gives two empty maps, and so no earnings for anybody.
  const selling = new Map(Object.entries(commission?.sales?.membersComms ?? {}));
  const working = new Map(Object.entries(commission?.services?.membersComms ?? {}));
  // Only sales commission makes up the whole; service commission has no part in dividing the sale.
  const whole = [...selling.values()].reduce<number>((sum, amount) => sum + (amount ?? 0), 0);
  const earnings = new Map<string, MemberSalesEntry>();
  // The set keeps a member who both sold and did the work from being entered twice.
  for (const userId of new Set([...selling.keys(), ...working.keys()])) {
    const totalSalesCommission = selling.get(userId) ?? 0;
    const totalServiceCommission = working.get(userId) ?? 0;
    // For an item of 200 with sales commissions of 6 and 2, the whole is 8 and the members get
    // totalSales of 150 and 50. A member with service commission alone gets 0. Where the whole is
    // 0, the check avoids dividing by it, which would put NaN into the member's sums.
    earnings.set(userId, {
      totalSales: whole ? ((totalExcludingTax ?? 0) * totalSalesCommission) / whole : 0,
      totalCommission: totalSalesCommission + totalServiceCommission,
      totalServiceCommission,
      totalSalesCommission,
    });
  }
  return earnings;
}

/**
 * Sums one member's earnings over items and payments, starting from 0 when the member is first
 * met.
 */
function addEarnings(earners: Map<string, MemberSalesEntry>, userId: string, earned: MemberSalesEntry): void {
  const before = earners.get(userId);
  earners.set(userId, {
    totalSales: (before?.totalSales ?? 0) + earned.totalSales,
    totalCommission: (before?.totalCommission ?? 0) + earned.totalCommission,
    totalServiceCommission: (before?.totalServiceCommission ?? 0) + earned.totalServiceCommission,
    totalSalesCommission: (before?.totalSalesCommission ?? 0) + earned.totalSalesCommission,
  });
}
