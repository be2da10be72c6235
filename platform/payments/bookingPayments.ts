// What has been paid for a booking, and what may still be paid for it.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingPaymentRef } from "../../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../../contracts/records/Payment.ts";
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
  const isUnknown = ({ paymentId }: Payment) => ![...known, ...onBill].includes(paymentId);
  const numberOf = ({ paymentId }: Payment) => paymentId.split("|")[1];
  const booking = shelfOf(store, "bookings").get(businessId, sale.bookingId ?? "");
  // Whoever has left pays for nobody else, but need not pay again either.
  const sales = paid.filter(
    (one) => !isDeposit(one) && (countPlaces(booking, one) > 0 || one.customerId === sale.customerId),
  );
  const other = sales
    .filter(isUnknown)
    .find(
      (one) =>
        !isOtherPart(booking?.cart?.items ?? [], one, sale, sales) &&
        !isOtherGuest(booking, one, sale, sales),
    );
  if (other) throw new Refusal(409, `This booking has been paid already, as payment ${numberOf(other)}`);
  const deposit = paid.find((one) => isDeposit(one) && isUnknown(one) && !findSaleUsing(paid, one.paymentId));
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

/** In a class, each guest pays her own place, or a friend's too. */
function isOtherGuest(booking: Booking | undefined, other: Payment, sale: Payment, paid: Payment[]): boolean {
  if (!booking || !eachGuestPays(booking)) return false;
  const places = [...paid, sale].map((one) => countPlaces(booking, one));
  return (
    isGuest(booking, other) &&
    isGuest(booking, sale) &&
    other.customerId !== sale.customerId &&
    places.reduce((sum, count) => sum + count, 0) <= (booking.customers?.length ?? 0)
  );
}

/** If there are more guests than its services take persons, as in a class. */
function eachGuestPays({ customers = [], cart }: Booking): boolean {
  const persons = cart?.items?.reduce((sum, { slotCount }) => sum + (slotCount || 1), 0);
  return Boolean(persons && customers.length > persons);
}

/** A guest without a record may have got one at the till, with the number that she gave. */
const isGuest = ({ customers = [] }: Booking, { customerId, customerPhoneNo }: Payment): boolean =>
  Boolean(customerId) &&
  customers.some((guest) =>
    guest.customerId
      ? guest.customerId === customerId
      : customerPhoneNo && [guest.phoneNo, guest.phone].includes(customerPhoneNo),
  );

/** For how many of the booking's guests a sale pays. Its link keeps it, whatever is booked or edited later. */
const countPlaces = (booking: Booking | undefined, sale: Payment): number =>
  booking?.payments?.find(({ id }) => id === sale.paymentId)?.places ?? countSoldPlaces(booking, sale);

/** Whoever got something else in place of the service has paid for herself, but not by services for another time. */
function countSoldPlaces(booking: Booking | undefined, sale: Payment): number {
  const booked = booking?.cart?.items ?? [];
  const services = sale.items?.filter(({ classification }) => classification === CATALOGUE_TYPE.SERVICE);
  if (booked.length > 0 && services?.length && services.every(isForLater)) return 0;
  const places = Math.max(1, ...booked.map(({ id }) => countSold([sale], id)));
  const hasLeft = sale.isGuestsOwn && booking && !isGuest(booking, sale);
  return hasLeft ? places - 1 : places;
}

/**
 * The links of an edited booking's payments. Where each guest pays, whoever has left no longer pays for those who are
 * there, until she comes back. A payer who never was a guest, such as a mother, still does.
 */
export function followPayers(
  store: RecordStore,
  businessId: string,
  before: Booking | undefined,
  after: Booking,
): BookingPaymentRef[] {
  const links = before?.payments ?? [];
  if (!before || !(eachGuestPays(before) || eachGuestPays(after))) return links;
  return links.map((link) => {
    const payment = shelfOf(store, "payments").get(businessId, link.id);
    const stays = payment && isGuest(after, payment);
    if (!payment || isDeposit(payment) || stays === isGuest(before, payment)) return link;
    const places = stays ? countSoldPlaces(after, payment) : countPlaces(before, payment) - 1;
    return { ...link, places: Math.max(0, places) };
  });
}

/** What is kept for later sells nothing of a booking. */
const countSold = (payments: Payment[], serviceId: string): number =>
  payments
    .flatMap(({ items = [] }) => items)
    .filter((item) => item.id === serviceId && !isForLater(item))
    .reduce((sum, { quantity = 1 }) => sum + quantity, 0);

const isForLater = ({ purposeId }: PaymentItem) => purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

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
  const link: BookingPaymentRef = { id, purpose, createdAt, places: countPlaces(booking, payment) };
  const links = booking.payments ?? [];
  const payments = links.some((other) => other.id === id)
    ? links.map((other) => (other.id === id ? link : other))
    : [...links, link];
  shelfOf(store, "bookings").put(businessId, bookingId, { ...booking, payments });
}
