import { useQuery } from "@tanstack/react-query";
import type { Booking, BookingPaymentRef } from "../../../contracts/records/Booking.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { CACHE_POLICY, CACHE_POLICY_OPTIONS } from "../../core/cache/CACHE_POLICY.ts";
import { QUERY_KEYS } from "../../core/cache/QUERY_KEYS.ts";
import { isForbidden, isNotFound } from "../../core/services/takeAnswer.ts";
import { callGetPayment } from "../../payments/records/paymentCalls.ts";
import { findPaymentRights, type PaymentViewer } from "../../payments/records/paymentRights.ts";
import { usePaymentViewer } from "../../payments/records/usePaymentViewer.ts";
import { callGetBooking } from "./bookingCalls.ts";

const NONE: Payment[] = [];

/** The payments that a booking links to. Of one that the member may not read, only what the link says. */
export function useRelatedPayments(booking: Booking | null | undefined) {
  const { businessId = "", branchId = "", bookingId = "" } = booking ?? {};
  const viewer = usePaymentViewer();
  const { data, isLoading, error, refetch } = useQuery({
    ...CACHE_POLICY_OPTIONS[CACHE_POLICY.DETAIL],
    queryKey: QUERY_KEYS.payments.relatedToAppointment(bookingId),
    async queryFn() {
      // The copy at hand may be older than the last deposit.
      const { payments = [] } = await callGetBooking({ businessId, branchId, bookingId });
      return (await Promise.all(payments.map((link) => readLinked(link, viewer)))).flat();
    },
    enabled: Boolean(booking?.payments?.length),
  });
  return { payments: data ?? NONE, isLoading, error, refetch };
}

async function readLinked(
  { id: paymentId, purpose, createdAt }: BookingPaymentRef,
  viewer: PaymentViewer,
): Promise<Payment[]> {
  const asLinked = [{ paymentId, purpose, createdAt }];
  try {
    const payment = await callGetPayment({ paymentId });
    if (!payment) return [];
    // Whoever may sell is given it for its receipt alone.
    return findPaymentRights(viewer, payment).canView ? [payment] : asLinked;
  } catch (failure) {
    if (isNotFound(failure)) return [];
    if (isForbidden(failure)) return asLinked;
    throw failure;
  }
}
