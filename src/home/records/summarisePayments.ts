// The month's payments, gone through once for the tiles and the chart.
import { PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { startOfDayTimestamp } from "../../core/time/timeBoundaries.ts";
import { toTimestamp, toZonedDateTime } from "../../core/time/timeValues.ts";
import { computePaymentBreakdown } from "../../payments/records/computePaymentBreakdown.ts";

interface RevenuePoint {
  /** The present time of day, on that day. */
  timestamp: number;
  sales: number;
  collection: number;
}

export interface PaymentsSummary {
  /** Thirty days of the business's zone, today last. */
  days: RevenuePoint[];
  /** Within the month up to today. */
  customersServed: number;
}

const DAYS = 30;

/** In March a month is shorter than the thirty days. */
export function findFirstPaymentTime(now: number, timeZone: string): number {
  const firstDay = startOfDayTimestamp({ timestamp: before(now, { days: DAYS - 1 }, timeZone), timeZone });
  return Math.min(firstDay, before(now, { months: 1 }, timeZone));
}

export function summarisePayments(
  payments: readonly Payment[],
  now: number,
  timeZone: string,
): PaymentsSummary {
  const days = Array.from({ length: DAYS }, (_, index) => ({
    timestamp: before(now, { days: DAYS - 1 - index }, timeZone),
    sales: 0,
    collection: 0,
  }));
  const starts = days.map(({ timestamp }) => startOfDayTimestamp({ timestamp, timeZone }));
  const monthAgo = before(now, { months: 1 }, timeZone);
  const customers = new Set<string>();
  for (const payment of payments) {
    const { status, createdAt = 0, customerId } = payment;
    if (status !== PAYMENT_STATUS.PAID) continue;
    if (customerId && createdAt >= monthAgo) customers.add(customerId);
    const day = days[starts.findLastIndex((start) => start <= createdAt)];
    if (day === undefined) continue;
    const { totalSales, totalCollection } = computePaymentBreakdown(payment);
    day.sales += totalSales;
    day.collection += totalCollection;
  }
  return { days, customersServed: customers.size };
}

const before = (now: number, duration: { days?: number; months?: number }, timeZone: string) =>
  toTimestamp(toZonedDateTime(now, timeZone).subtract(duration));
