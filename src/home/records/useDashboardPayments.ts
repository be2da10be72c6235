import { useQuery } from "@tanstack/react-query";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { endOfDayTimestamp } from "../../core/time/timeBoundaries.ts";
import { useTimeZone } from "../../core/time/useTimeZone.ts";
import { callListAllPayments } from "../../payments/records/paymentCalls.ts";
import { type Reading, toReading } from "./Reading.ts";
import { findFirstPaymentTime, type PaymentsSummary, summarisePayments } from "./summarisePayments.ts";
import { useBranchList } from "./useBranchList.ts";

/**
 * The month's payments, read only while a widget shows them. Whoever may see only their own reports has no such
 * widget, so they need no narrowing.
 */
export function useDashboardPayments(): Reading<PaymentsSummary> {
  const { businessId, branchId, hasBranch, settle } = useBranchList();
  const { timeZone } = useTimeZone();
  const query = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.REALTIME],
    queryKey: QUERY_KEYS.dashboard.paymentsThisMonth(branchId, businessId),
    queryFn() {
      const now = nowInSeconds();
      const fromDateTime = findFirstPaymentTime(now, timeZone);
      // The till may date a sale for later today.
      const toDateTime = endOfDayTimestamp({ timestamp: now, timeZone });
      return callListAllPayments({ businessId, branchId, fromDateTime, toDateTime });
    },
    enabled: hasBranch,
    // There may be thousands: too many to compare with the last answer, and for the device's storage.
    structuralSharing: false,
    meta: { cache: false },
  });
  const payments = settle(toReading(query.data, query, query.refetch));
  return { ...payments, data: payments.data && summariseOnce(payments.data, payments.readAt, timeZone) };
}

/** By answer: all widgets read the same sums. */
const summaries = new WeakMap<Payment[], { timeZone: string; summary: PaymentsSummary }>();

function summariseOnce(payments: Payment[], now: number, timeZone: string): PaymentsSummary {
  const known = summaries.get(payments);
  if (known?.timeZone === timeZone) return known.summary;
  const summary = summarisePayments(payments, now, timeZone);
  summaries.set(payments, { timeZone, summary });
  return summary;
}
