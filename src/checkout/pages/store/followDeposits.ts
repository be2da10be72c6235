import { PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { listOpenDeposits } from "../../records/cart/fillCartFromBooking.ts";
import { toPreviousSubPayment } from "../../records/payment/paymentLines.ts";

interface FollowedDeposits {
  cart: CheckoutCart;
  /** What the cashier is told. None if nothing has changed. */
  notices: ("DepositNowOnBill" | "DepositNoLongerOnBill")[];
}

/**
 * The cart with the deposits that its booking has by now: while it lies saved, or open at a till, they may be used by
 * another sale or voided, and others may be paid. One that the cashier took off by hand stays off.
 */
export function followDeposits(cart: CheckoutCart, payments: readonly Payment[]): FollowedDeposits {
  const { cartId, linkedBooking: booking, paymentsFromLinkedBooking } = cart;
  if (!booking) return { cart, notices: [] };
  const lines = paymentsFromLinkedBooking ?? [];
  const links = booking.payments ?? [];
  // If this very cart has been paid elsewhere, nothing more is due: paying it again is refused.
  const open = listOpenDeposits(payments.filter((payment) => payment.cartId !== cartId));
  const kept = lines.filter(({ id }) => open.some(({ paymentId }) => paymentId === id));
  const late = open.filter(({ paymentId }) => ![...lines, ...links].some(({ id }) => id === paymentId));
  // The other new links stay unknown here: one of them may be another till's sale.
  const lateLinks = late.map(({ paymentId: id, purpose, createdAt }) => ({ id, purpose, createdAt }));
  return {
    cart: {
      ...cart,
      linkedBooking: { ...booking, payments: [...links, ...lateLinks] },
      paymentsFromLinkedBooking: [...kept, ...late.map(toPreviousSubPayment)],
    },
    notices: [
      ...(late.length > 0 ? (["DepositNowOnBill"] as const) : []),
      ...(kept.length < lines.length ? (["DepositNoLongerOnBill"] as const) : []),
    ],
  };
}

/** A deposit that still waits for approval is not known as one: once accepted, it has to come off the bill. */
export function forgetUndecided({ booking, payments = [] }: BookingWithPayments): BookingWithPayments {
  const undecided = payments.filter(({ status }) => status === PAYMENT_STATUS.PENDING);
  const links = booking.payments?.filter(({ id }) => !undecided.some(({ paymentId }) => paymentId === id));
  return { booking: { ...booking, payments: links }, payments };
}
