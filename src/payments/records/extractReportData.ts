// The sales figures of a list of payments, worked out on the device.

import { PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment, ResourceChange } from "../../../contracts/records/Payment.ts";
import type { SalesReportData, SeriesPoint } from "../../../contracts/records/SalesReportData.ts";
import { logger } from "../../core/logging/logger.ts";
import { roundAmount } from "../../core/money/formatMoney.ts";
import { TimeFormat } from "../../core/time/TimeFormat.ts";
import { TimeService } from "../../core/time/TimeService.ts";
import { computePaymentBreakdown, type PaymentBreakdown } from "./computePaymentBreakdown.ts";
import type { CheckedPayment } from "./exportPaymentDebugCsv.ts";
import { addItemBreakdown, createItemBreakdown } from "./extractPaymentItemBreakdown.ts";

/** Only paid payments count. Without a zone there are no days; `debug` also hands over the payment check file. */
export function extractReportData(
  payments: readonly (Payment | null | undefined)[] | null | undefined,
  timeZone?: string,
  debug = false,
): SalesReportData {
  // Null entries and payments that are not PAID fall away here, and a missing list counts as an
  // empty one, so the sums below come out as 0. The breakdown is worked out once per payment and
  // kept beside it, which lets the sums, the days and the customer lists share the same numbers.
  const counted = (payments ?? []).flatMap((payment): CheckedPayment[] =>
    payment?.status === PAYMENT_STATUS.PAID ? [{ payment, stats: computePaymentBreakdown(payment) }] : [],
  );
  const sum = (field: keyof PaymentBreakdown) =>
    counted.reduce((total, { stats }) => total + stats[field], 0);
  const items = createItemBreakdown();
  // The result of addItemBreakdown is not used: the figures gather in `items` itself, which is
  // spread into the report below, so this loop has to run before the return.
  for (const { payment } of counted) addItemBreakdown(items, payment);
  // The report does not wait for the file. That works because exportCheck catches its own
  // failures; otherwise one would end as an unhandled rejection.
  if (debug && counted.length > 0) void exportCheck(counted);

  return {
    grossSales: sum("totalSales"),
    grossSalesWithoutDiscounts: sum("totalSales") + sum("totalDiscount"),
    totalDiscountAmount: sum("totalDiscount"),
    totalRewardPtsDiscount: sum("totalRewardPtsDiscount"),
    totalTaxAmount: sum("totalTax"),
    noOfPayments: counted.length,
    ...items,
    grossLiability: sum("totalLiabilities"),
    totalCollection: sum("totalCollection"),
    totalDeposit: sum("totalDeposit"),
    totalDepositUsed: sum("depositUsageInThisBill"),
    totalPartialPayment: sum("partialPaymentInThisBill"),
    totalPartialPaymentUsed: sum("partialPaymentUsageInThisBill"),
    totalCredit: sum("totalCredit"),
    totalCreditUsed: sum("creditUsageInThisBill"),
    totalRounding: counted.reduce((total, { payment }) => total + (payment.rounding ?? 0), 0),
    ...addUpCharges(counted),
    topSpendingCustomers: findTopSpenders(counted),
    topCustomerLiabilityChanges: findTopLiabilityChanges(counted),
    ...addUpDays(counted, timeZone),
  };
}

async function exportCheck(rows: CheckedPayment[]): Promise<void> {
  try {
    // The import stands inside the try as well, so a module that fails to load is logged just as a
    // failed export is.
    await (await import("./exportPaymentDebugCsv.ts")).exportPaymentDebugCsv(rows);
  } catch (failure) {
    logger.error("[Sales Report] The payment check file was not made:", failure);
  }
}

/**
 * One pass fills both the grand total and the tally by name, so the two agree. Charges of 5 and 3
 * under the name "Service" give totalAmount 8 and count 2.
 */
function addUpCharges(counted: CheckedPayment[]) {
  const byName = new Map<string, { name: string; totalAmount: number; count: number }>();
  let totalOtherCharges = 0;
  for (const charge of counted.flatMap(({ payment }) => listCharges(payment))) {
    // With `||` an empty name falls under "Unknown Charge" too. A charge without an amount adds 0
    // but is still counted.
    const name = charge.name || "Unknown Charge";
    const amount = charge.amount ?? 0;
    const { totalAmount = 0, count = 0 } = byName.get(name) ?? {};
    byName.set(name, { name, totalAmount: totalAmount + amount, count: count + 1 });
    totalOtherCharges += amount;
  }
  return { totalOtherCharges, otherChargesByName: Object.fromEntries(byName) };
}

/** Records before version 5 have the one list, later ones the other. */
const listCharges = ({ otherCharges, billWideCharges }: Payment): { name?: string; amount?: number }[] =>
  otherCharges?.length
    ? otherCharges
    : (billWideCharges ?? []).map(({ chargeName, chargeAmount }) => ({
        name: chargeName,
        amount: chargeAmount,
      }));

/**
 * The year comes first and the parts have a fixed width, so days compared as text sort by date.
 * The sort in addUpDays relies on it.
 */
const DAY = { format: TimeFormat.CUSTOM, customFormat: "yyyy-MM-dd" };

function addUpDays(counted: CheckedPayment[], timeZone: string | undefined) {
  const days = new Map<string, { sales: number; collection: number }>();
  for (const { payment, stats } of counted) {
    // The zone decides the day: a sale at 17:00 UTC on 1 March belongs to 2 March in a zone eight
    // hours ahead. The "-" stands for no day, and such payments are left out of both series.
    const day = timeZone ? TimeService.format(payment.createdAt, timeZone, DAY) : "-";
    if (day === "-") continue;
    const { sales = 0, collection = 0 } = days.get(day) ?? {};
    days.set(day, { sales: sales + stats.totalSales, collection: collection + stats.totalCollection });
  }
  const ordered = [...days].sort(([one], [other]) => (one < other ? -1 : 1));
  const toSeries = (field: "sales" | "collection"): SeriesPoint[] =>
    ordered.map(([x, sums]) => ({ x, y: sums[field] }));
  return { dailySalesAggregation: toSeries("sales"), dailyCollectionAggregation: toSeries("collection") };
}

const TOP_COUNT = 10;

/** By what the business kept: the rest of a deposit may have been paid back. */
const findTopSpenders = (counted: CheckedPayment[]) =>
  groupByCustomer(counted)
    .map(({ rows, ...customer }) => ({
      ...customer,
      totalSpending: rows.reduce((total, { stats }) => total + stats.totalCollection, 0),
    }))
    .filter(({ totalSpending }) => roundAmount(totalSpending) > 0)
    .sort((one, other) => other.totalSpending - one.totalSpending)
    .slice(0, TOP_COUNT);

/**
 * Payments without recorded changes go before the grouping, so a customer who has only such
 * payments is not listed. One whose changes cancel out can still appear, with a totalChange of 0.
 */
const findTopLiabilityChanges = (counted: CheckedPayment[]) =>
  groupByCustomer(counted.filter(({ payment }) => payment.resourceChanges))
    .map(({ rows, ...customer }) => {
      const changes = rows.flatMap(({ payment }) => payment.resourceChanges ?? []);
      const rewardsChange = sumChanges(changes, "customerRewardPts");
      const balanceChange = sumChanges(changes, "customerBalance");
      const creditChange = sumChanges(changes, "customerCredit");
      // Absolute values keep a gain in one category from hiding a loss in another: +50 points and
      // -50 balance make 100. Within a category the changes have already been netted.
      const totalChange = Math.abs(rewardsChange) + Math.abs(balanceChange) + Math.abs(creditChange);
      return { ...customer, rewardsChange, balanceChange, creditChange, totalChange };
    })
    .sort((one, other) => other.totalChange - one.totalChange)
    .slice(0, TOP_COUNT);

/**
 * A value that is missing or not a number counts as 0. Going from "100" to "120" adds 20, and 120
 * without an old value adds the full 120.
 */
const sumChanges = (changes: ResourceChange[], category: ResourceChange["resourceCategory"]) =>
  changes
    .filter(({ resourceCategory }) => resourceCategory === category)
    .reduce((total, { oldValue, newValue }) => total + (Number(newValue) || 0) - (Number(oldValue) || 0), 0);

/** In the order in which they are first met, each under the last name that a payment gives. */
function groupByCustomer(counted: CheckedPayment[]) {
  const customers = new Map<string, { customerId: string; customerName: string; rows: CheckedPayment[] }>();
  for (const row of counted) {
    const { customerId, customerName } = row.payment;
    if (!customerId) continue;
    const unnamed = `Customer ${customerId.slice(0, 8)}`;
    const customer = customers.get(customerId) ?? { customerId, customerName: unnamed, rows: [] };
    // A payment without a name leaves the one already found. If none has a name, the id
    // "a1b2c3d4e5" shows as "Customer a1b2c3d4".
    customer.customerName = customerName || customer.customerName;
    customer.rows.push(row);
    customers.set(customerId, customer);
  }
  return [...customers.values()];
}
