// What has been paid for a booking, and what may still be paid for it.
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingPaymentRef } from "../../contracts/records/Booking.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { shelfOf } from "../shelfOf.ts";

/** Two tills may have the same booking open. Whoever knew of the other sale, or left the deposit, did so on purpose. */
export function requireKnownPayments(
  store: RecordStore,
  businessId: string,
  sale: Payment,
  known: string[],
): void {
  if (sale.purpose === PAYMENT_PURPOSE.DEPOSIT) return;
  const paid = listPaidForBooking(store, businessId, sale.bookingId);
  const onBill = sale.previousPayments?.map(({ id }) => id) ?? [];
  const unknown = paid.filter(({ paymentId }) => ![...known, ...onBill].includes(paymentId));
  const numberOf = ({ paymentId }: Payment) => paymentId.split("|")[1];
  const others = unknown.filter((one) => !isDeposit(one));
  const booking = shelfOf(store, "bookings").get(businessId, sale.bookingId ?? "");
  const other = others.find(
    (one) =>
      !isOtherPart(booking?.cart?.items ?? [], one, sale, paid) && !isOtherGuest(booking, one, sale, paid),
  );
  if (other) throw new Refusal(409, `This booking has been paid already, as payment ${numberOf(other)}`);
  const deposit = unknown.find((one) => !others.includes(one) && !findSaleUsing(paid, one.paymentId));
  if (deposit) throw new Refusal(409, `Deposit ${numberOf(deposit)} of this booking is not on the bill yet`);
}

const isDeposit = ({ purpose }: Payment) => purpose === PAYMENT_PURPOSE.DEPOSIT;

/**
 * Two friends may each pay their own part of a booking while some of it is left, and neither the same service again. A
 * sale that sold no part of it may have sold something in its place.
 */
function isOtherPart(booked: BookingCartItem[], other: Payment, sale: Payment, paid: Payment[]): boolean {
  const countLeft = (payments: Payment[], serviceId: string) =>
    booked.filter(({ id }) => id === serviceId).length - countSold(payments, serviceId);
  const services = booked.filter(({ id }) => countSold([other], id) > 0);
  const isSamePayer = sale.customerId !== undefined && sale.customerId === other.customerId;
  const isSoldTwice = ({ id }: BookingCartItem) =>
    countSold([sale], id) > 0 && (isSamePayer || countLeft([...paid, sale], id) < 0);
  return (
    services.length > 0 && booked.some(({ id }) => countLeft(paid, id) > 0) && !services.some(isSoldTwice)
  );
}

/** With more guests than its services take persons, as in a class, each guest pays her own place, or a friend's too. */
function isOtherGuest(booking: Booking | undefined, other: Payment, sale: Payment, paid: Payment[]): boolean {
  const { customers: guests = [], cart } = booking ?? {};
  const persons = cart?.items?.reduce((sum, { slotCount }) => sum + (slotCount || 1), 0);
  const isGuest = ({ customerId, customerPhoneNo }: Payment) =>
    Boolean(customerId) &&
    guests.some((guest) =>
      guest.customerId
        ? guest.customerId === customerId
        : customerPhoneNo && [guest.phoneNo, guest.phone].includes(customerPhoneNo),
    );
  const places = [...paid, sale].filter((one) => !isDeposit(one)).map((one) => countPlaces(booking, one));
  return (
    Boolean(persons && guests.length > persons) &&
    isGuest(other) &&
    isGuest(sale) &&
    other.customerId !== sale.customerId &&
    places.reduce((sum, count) => sum + count, 0) <= guests.length
  );
}

/** For how many guests a sale has paid. Whoever got something else in place of the service has paid for herself. */
const countPlaces = (booking: Booking | undefined, sale: Payment): number =>
  Math.max(1, ...(booking?.cart?.items ?? []).map(({ id }) => countSold([sale], id)));

const countSold = (payments: Payment[], serviceId: string): number =>
  payments
    .flatMap(({ items = [] }) => items)
    .reduce((sum, { id, quantity = 1 }) => sum + (id === serviceId ? quantity : 0), 0);

/** A deposit comes off one bill only, and off none once it is voided. */
export function requireOpenDeposits(store: RecordStore, businessId: string, sale: Payment): void {
  const paid = listPaidForBooking(store, businessId, sale.bookingId);
  for (const { id } of sale.previousPayments ?? []) {
    if (findSaleUsing(paid, id) || !paid.some(({ paymentId }) => paymentId === id)) {
      throw new Refusal(409, `Deposit ${id.split("|")[1]} has been used or voided`);
    }
  }
}

/** Without its deposit, a paid sale would count money that was never collected. */
export function requireUnused(store: RecordStore, { businessId = "", bookingId, paymentId }: Payment): void {
  const sale = findSaleUsing(listPaidForBooking(store, businessId, bookingId), paymentId);
  if (sale === undefined) return;
  throw new Refusal(409, `It was used for payment ${sale.paymentId.split("|")[1]}. Void that payment first`);
}

function listPaidForBooking(store: RecordStore, businessId: string, bookingId = ""): Payment[] {
  return (shelfOf(store, "bookings").get(businessId, bookingId)?.payments ?? [])
    .flatMap(({ id }) => shelfOf(store, "payments").get(businessId, id) ?? [])
    .filter(({ status }) => status === PAYMENT_STATUS.PAID);
}

const findSaleUsing = (payments: Payment[], depositId: string) =>
  payments.find(({ previousPayments }) => previousPayments?.some(({ id }) => id === depositId));

/** The booking's badges follow its links, so a link says what it paid for only while the payment is paid. */
export function linkToBooking(store: RecordStore, payment: Payment): void {
  const { businessId = "", bookingId = "", paymentId: id, status, createdAt } = payment;
  const booking = shelfOf(store, "bookings").get(businessId, bookingId);
  if (booking === undefined) return;
  const purpose = status === PAYMENT_STATUS.PAID ? payment.purpose : undefined;
  const places = countPlaces(booking, payment);
  const link: BookingPaymentRef = { id, purpose, createdAt, ...(places > 1 && { places }) };
  const links = booking.payments ?? [];
  const payments = links.some((other) => other.id === id)
    ? links.map((other) => (other.id === id ? link : other))
    : [...links, link];
  shelfOf(store, "bookings").put(businessId, bookingId, { ...booking, payments });
}
