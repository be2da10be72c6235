import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { BookingCustomer, BookingPaymentRef } from "../../../../contracts/records/Booking.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { isForLater, listSoldServices, recallCovers } from "../../../../rules/describeCover.ts";
import { eachGuestPays, isSamePerson, listOpenParts } from "../../../../rules/visitParts.ts";
import { listSales } from "../../../appointments/records/nextBill.ts";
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
  // If this very cart has been paid elsewhere, nothing more is due: paying it again is refused.
  const open = listOpenDeposits(payments.filter((payment) => payment.cartId !== cartId));
  const isOpen = ({ id }: { id: string }) => open.some(({ paymentId }) => paymentId === id);
  const kept = lines.filter(isOpen);
  // Once it is free again, a deposit that was used elsewhere comes back like a late one.
  const spentIds = lines.filter((line) => !isOpen(line)).map(({ id }) => id);
  const known = booking.payments?.filter(({ id, purpose }) => purpose && !spentIds.includes(id)) ?? [];
  const late = open.filter(({ paymentId }) => ![...kept, ...known].some(({ id }) => id === paymentId));
  return {
    cart: {
      ...cart,
      // Whatever else has been paid stays unknown here: it may be another till's sale.
      linkedBooking: { ...booking, payments: [...known, ...linkPaid(late)] },
      paymentsFromLinkedBooking: [...kept, ...late.map(toPreviousSubPayment)],
    },
    notices: [
      ...(late.length > 0 ? (["DepositNowOnBill"] as const) : []),
      ...(spentIds.length > 0 ? (["DepositNoLongerOnBill"] as const) : []),
    ],
  };
}

/** The copy of a voided sale pays for its visit in its place, unless that has been paid otherwise since. */
export function takeUpVisit(copy: CheckoutCart, visit: BookingWithPayments, voidedId = ""): CheckoutCart {
  const { booking, payments = [] } = visit;
  const { customer } = copy;
  const isBooked = (item: PaymentItem) =>
    !isForLater(item) && booking.cart?.items?.some(({ id }) => id === item.id);
  // What was sold in place of all that is booked keeps the visit as well.
  const isExchanged = !copy.items.some(isBooked);
  const isPayer = (guest: BookingCustomer) => isSamePerson(guest, customer ?? {});
  const sales = listSales(payments);
  // A sale that names no service may have been of something else.
  const ofServices = sales.filter((sale) => listSoldServices(sale).length > 0);
  const links = booking.payments?.filter(({ id }) => ofServices.some(({ paymentId }) => paymentId === id));
  const order = (booking.payments ?? []).map(({ id }) => id);
  const isEarlier = ({ paymentId }: Payment) => order.indexOf(paymentId) < order.indexOf(voidedId);
  const isPaidAgain = (sale: Payment) =>
    !isEarlier(sale) && sale.customerId && sale.customerId === customer?.customerId;
  const hasPaidAgain = eachGuestPays(booking) && ofServices.some(isPaidAgain);
  const open = listOpenParts(recallCovers({ ...booking, payments: links }, payments)).filter(
    ({ service, guests }) =>
      (!hasPaidAgain || guests.some(isPayer)) &&
      (isExchanged || copy.items.some(({ id }) => id === service.id)),
  );
  if (open.length === 0) return copy;
  // A guest's copy may turn out to be somebody else's, and then has to let go of the visit.
  const isAllBooked = isExchanged && !booking.customers?.some(isPayer);
  const items = copy.items.map((item) => ({ ...item, isBooked: isAllBooked || isBooked(item) }));
  // What a friend has paid since is on the copy as well. The platform refuses to sell it again.
  const sold = listSoldServices(copy);
  const isPaidSince = sold.some(
    ({ id }) =>
      isBooked({ id }) &&
      sold.filter((one) => one.id === id).length > open.filter(({ service }) => service.id === id).length,
  );
  const known = linkPaid(
    isPaidSince ? sales.filter((sale) => isEarlier(sale) || !ofServices.includes(sale)) : sales,
  );
  return followDeposits({ ...copy, items, linkedBooking: { ...booking, payments: known } }, payments).cart;
}

/** What a cart knows to be paid for its booking. A deposit that waits for approval has to come off the bill later. */
export const linkPaid = (payments: readonly Payment[]): BookingPaymentRef[] =>
  payments
    .filter(({ status }) => status === PAYMENT_STATUS.PAID)
    .map(({ paymentId: id, purpose = PAYMENT_PURPOSE.GENERAL, createdAt }) => ({ id, purpose, createdAt }));
