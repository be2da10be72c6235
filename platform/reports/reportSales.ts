/*
 * Makes the sales report of a period out of its paid payments. reportSales takes the payments from
 * listPaid, chooses days or months by the length of the period, and leaves the figures to
 * sumSales. That function weighs each payment once, then joins the totals and time series with the
 * tallies of items, charges and customers. It reads no store, so it can sum any list of payments,
 * given a time zone.
 */
import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import { PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { SalesReport, SalesReportFigures } from "../../contracts/records/SalesReport.ts";
import type { OtherChargeTotal, SeriesPoint } from "../../contracts/records/SalesReportData.ts";
import type { ReportPeriod } from "../../contracts/reports.ts";
import type { PlatformTools } from "../defineService.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { DAY } from "../seed/localTime.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import { rankCustomers } from "./rankCustomers.ts";
import { tallyItems } from "./tallyItems.ts";
import { type Weight, weighPayment } from "./weighPayment.ts";

const MOST_DAYS = 60;
const MOST_PAYMENTS = 50;

/** The latest first. */
export function listPaid(
  store: RecordStore,
  businessId: string,
  { fromDateTime: from, toDateTime: to, branchId }: ReportPeriod,
): Payment[] {
  // The finite checks catch NaN and undefined bounds as well as infinite ones. Equal bounds are a
  // valid period.
  if (!(Number.isFinite(from) && Number.isFinite(to) && from <= to)) {
    throw new Refusal(400, "Invalid date range");
  }
  return shelfOf(store, "payments")
    .list(businessId, { from, to, branchId, newestFirst: true })
    .filter(({ status }) => status === PAYMENT_STATUS.PAID);
}

export function reportSales(
  { store, now }: PlatformTools,
  businessId: string,
  period: ReportPeriod,
): SalesReport {
  const payments = listPaid(store, businessId, period);
  // Exactly 60 days still count as short. Anything longer is grouped by month and comes with an
  // empty recentPayments, which listsAvailable tells apart from a period without payments.
  const isLong = period.toDateTime - period.fromDateTime > MOST_DAYS * DAY;
  const granularity = isLong ? "monthly" : "daily";
  // The payments come newest first, so the slice keeps the latest 50, while recordCount and the
  // sums cover all of them.
  return {
    data: {
      ...sumSales(payments, timeZoneOf(store, businessId), granularity),
      recentPayments: isLong ? [] : payments.slice(0, MOST_PAYMENTS),
    },
    meta: {
      granularity,
      recordCount: payments.length,
      recentPaymentsLimit: MOST_PAYMENTS,
      listsAvailable: !isLong,
      generatedAt: now(),
    },
  };
}

export function sumSales(
  payments: readonly Payment[],
  timeZone: string,
  granularity: "daily" | "monthly",
): Omit<SalesReportFigures, "recentPayments"> {
  const weighed = payments.map((payment) => ({ payment, weight: weighPayment(payment) }));
  const total = (name: keyof Weight) => weighed.reduce((sum, { weight }) => sum + weight[name], 0);
  const grossSales = total("sales");
  // Labels are cut from the front of an ISO date: 7 characters of "2026-06-15" leave "2026-06",
  // and 10 leave the whole day.
  const labelLength = granularity === "monthly" ? "yyyy-MM".length : "yyyy-MM-dd".length;
  const series = (read: (weight: Weight) => number): SeriesPoint[] => {
    const sums = new Map<string, number>();
    for (const { payment, weight } of weighed) {
      // A payment without a time is in the totals but in no point, so a series can add up to less
      // than its total.
      if (!payment.createdAt) continue;
      // createdAt is in seconds, hence the 1000. The day is the one in the given zone: 17:00 UTC
      // on 30 June falls on 1 July at UTC+8, and so into July's point as well.
      const day = toCalendarDate(fromAbsolute(payment.createdAt * 1000, timeZone)).toString();
      const x = day.slice(0, labelLength);
      sums.set(x, (sums.get(x) ?? 0) + read(weight));
    }
    // ISO labels sort by time when sorted as text. A day or month without payments gets no point,
    // not a 0.
    return [...sums].map(([x, y]) => ({ x, y })).sort((one, other) => one.x.localeCompare(other.x));
  };
  // weighPayment puts redeemed points into both points and discount, so totalRewardPtsDiscount is
  // already part of totalDiscountAmount and must not be added to it.
  return {
    ...tallyItems(payments),
    ...tallyCharges(payments),
    ...rankCustomers(weighed),
    noOfPayments: payments.length,
    grossSales,
    grossSalesWithoutDiscounts: grossSales + total("discount"),
    totalDiscountAmount: total("discount"),
    totalRewardPtsDiscount: total("points"),
    totalTaxAmount: total("tax"),
    grossLiability: total("liability"),
    totalCollection: total("collection"),
    totalDeposit: total("deposit"),
    totalDepositUsed: total("depositUsed"),
    totalPartialPayment: 0,
    totalPartialPaymentUsed: total("partialUsed"),
    totalCredit: total("credit"),
    totalCreditUsed: total("creditUsed"),
    totalRounding: payments.reduce((sum, { rounding }) => sum + (rounding ?? 0), 0),
    salesTimeSeries: series(({ sales }) => sales),
    collectionTimeSeries: series(({ collection }) => collection),
  };
}

function tallyCharges(payments: readonly Payment[]) {
  const byName = new Map<string, OtherChargeTotal>();
  let totalOtherCharges = 0;
  for (const { otherCharges, billWideCharges } of payments) {
    const later = billWideCharges?.map(({ chargeName, chargeAmount }) => [chargeName, chargeAmount] as const);
    const earlier = otherCharges?.map((charge) => [charge.name, charge.amount] as const);
    // One list per payment is read: otherCharges if it has entries, or else billWideCharges.
    // Reading both would count a charge twice where a payment carries it in each.
    for (const [given, amount = 0] of (earlier?.length ? earlier : later) ?? []) {
      // Charges without a name share one entry. Two of them, of 5 and 3, make a totalAmount of 8
      // with a count of 2.
      const name = given || "Unknown Charge";
      const { totalAmount, count } = byName.get(name) ?? { totalAmount: 0, count: 0 };
      byName.set(name, { name, totalAmount: totalAmount + amount, count: count + 1 });
      totalOtherCharges += amount;
    }
  }
  return { totalOtherCharges, otherChargesByName: Object.fromEntries(byName) };
}
