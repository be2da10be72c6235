// What has been paid for a booking, and what may still be paid for it.
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../contracts/payments.ts";
import type { Booking, BookingPaymentRef, ServiceChoice } from "../../contracts/records/Booking.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import {
  describeCover,
  isForLater,
  listSoldServices,
  markOwn,
  recallCovers,
} from "../../rules/describeCover.ts";
import {
  eachGuestPays,
  isSameChoice,
  isSamePerson,
  listOpenParts,
  listSaleLinks,
} from "../../rules/visitParts.ts";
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
  const booking = shelfOf(store, "bookings").get(businessId, sale.bookingId ?? "");
  if (booking === undefined || isDeposit(sale)) return;
  const paid = listPaidForBooking(store, businessId, sale.bookingId);
  const onBill = sale.previousPayments?.map(({ id }) => id) ?? [];
  const visit = recallCovers(booking, paid);
  const unknown = paid.filter(({ paymentId }) => ![...known, ...onBill].includes(paymentId));
  const numberOf = ({ paymentId }: Payment) => paymentId.split("|")[1];
  const other = unknown.find((one) => !isDeposit(one) && isPaidTwice(visit, one, sale));
  if (other) throw new Refusal(409, `This booking has been paid already, as payment ${numberOf(other)}`);
  const deposit = unknown.find((one) => isDeposit(one) && !findSaleUsing(paid, one.paymentId));
  if (deposit) throw new Refusal(409, `Deposit ${numberOf(deposit)} of this booking is not on the bill yet`);
}

const isDeposit = ({ purpose }: Payment) => purpose === PAYMENT_PURPOSE.DEPOSIT;

/** Each friend may pay what is still open, and each guest of a class her own place, but nobody the same service again. */
function isPaidTwice(booking: Booking, other: Payment, sale: Payment): boolean {
  const { covers = [] } = booking.payments?.find(({ id }) => id === other.paymentId) ?? {};
  const isSamePayer = sale.customerId !== undefined && sale.customerId === other.customerId;
  // Whoever has left a class pays for nobody else, but need not pay again either.
  const isPaying = isSamePayer || listSaleLinks(booking).some(({ id }) => id === other.paymentId);
  if (covers.length === 0 || !isPaying) return false;
  const sold = listSoldServices(sale);
  // What the other sale has left out is not paid, unless something was kept for later.
  const isKept = [other, sale].some(({ items }) => items?.some(isForLater));
  const isLeftOut = (choice: ServiceChoice) =>
    covers.some((one) => !one.id && isSameChoice(choice, one.insteadOf));
  const isPaid = (choice: ServiceChoice) =>
    covers.some((one) => one.id && [one, one.insteadOf].some((other) => isSameChoice(choice, other)));
  if (!isKept && sold.some(isLeftOut) && !sold.some(isPaid)) return false;
  const open = listOpenParts(booking).map(({ service }) => service);
  const isGuest = booking.customers?.some((guest) => isSamePerson(guest, sale));
  const isForHerself = isGuest && !isSamePayer && covers.some(({ guestId }) => guestId);
  if (open.length === 0 || (eachGuestPays(booking) && !isForHerself)) return true;
  const count = (services: { id: string }[], serviceId: string) =>
    services.filter(({ id }) => id === serviceId).length;
  return sold.some(
    ({ id }) =>
      covers.some((one) => [one.id, one.insteadOf?.id].includes(id)) &&
      (isSamePayer || count(sold, id) > count(open, id)),
  );
}

/**
 * The links of an edited booking's payments. What its only guest has paid becomes her own once others join her in a class:
 * it pays for none of them if she leaves.
 */
export function keepOwnPlace(
  store: RecordStore,
  businessId: string,
  before: Booking | undefined,
  after: Booking,
): BookingPaymentRef[] {
  const { payments = [], customers = [] } = before ?? {};
  const [guest] = customers;
  if (!guest || customers.length > 1 || !eachGuestPays(after)) return payments;
  const links: BookingPaymentRef[] = [];
  const visit = { ...after, customers, payments: links };
  for (const link of payments) {
    const payment = shelfOf(store, "payments").get(businessId, link.id);
    const isHers = payment && isSamePerson(guest, payment);
    links.push(isHers && link.covers ? { ...link, covers: markOwn(visit, guest, link.covers) } : link);
  }
  return links;
}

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
  const links = booking.payments ?? [];
  // It keeps what it paid for, whatever is booked or edited later.
  const { places, covers } = links.find((other) => other.id === id) ?? describeCover(booking, payment);
  const link: BookingPaymentRef = { id, purpose, createdAt, places, covers };
  const payments = links.some((other) => other.id === id)
    ? links.map((other) => (other.id === id ? link : other))
    : [...links, link];
  shelfOf(store, "bookings").put(businessId, bookingId, { ...booking, payments });
}
