// An appointment's life: booked, perhaps accepted, then cancelled, missed, or attended and paid.
import { ATTENDANCE_STATUS, BOOKING_OPERATION, BOOKING_STATUS } from "../../../contracts/bookings.ts";
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking, BookingPaymentRef } from "../../../contracts/records/Booking.ts";
import type { Customer } from "../../../contracts/records/Customer.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { describeCover } from "../../../rules/describeCover.ts";
import { createBooking } from "../createBooking.ts";
import { createCustomer } from "../createCustomer.ts";
import { createDeposit, type SoldItem, toSoldProduct } from "../createSale.ts";
import { MINUTE } from "../localTime.ts";
import { DEMO_BUSINESS_ID } from "./DEMO_BUSINESS.ts";
import { describeVisit } from "./describeVisit.ts";
import type { Ledger } from "./openLedger.ts";
import type { Appointment } from "./planDay.ts";
import { ringUp } from "./ringUp.ts";

/**
 * Turns one planned appointment into timed steps that a caller runs, with the ledger as the place
 * where their results meet. Booking stores the record; acceptance, and then either cancellation or
 * attendance with payment, look it up again by the appointment's number and do nothing unless it
 * still stands as planned. The steps must therefore run in order of time: an acceptance that ran
 * before the booking would find nothing to accept. Each later step goes through one function that
 * also adds to the booking's audit.
 */
interface ActivityEvent {
  at: number;
  happen(): void;
}

/**
 * Two events come back, or three when a payment has to be accepted first. Nothing changes until
 * `happen` is called. A planned cancellation takes the place of the finish, so such an appointment
 * is neither attended nor paid.
 */
export function listAppointmentEvents(appointment: Appointment, ledger: Ledger): ActivityEvent[] {
  const { bookedAt, acceptedAt, cancelledAt, end } = appointment;
  // A visit that ends at 15:00 is settled at 15:05.
  const paidAt = end + 5 * MINUTE;
  return [
    { at: bookedAt, happen: () => book(appointment, ledger) },
    ...(acceptedAt === undefined
      ? []
      : [{ at: acceptedAt, happen: () => accept(appointment, acceptedAt, ledger) }]),
    cancelledAt === undefined
      ? { at: paidAt, happen: () => finish(appointment, paidAt, ledger) }
      : { at: cancelledAt, happen: () => cancel(appointment, cancelledAt, ledger) },
  ];
}

function book(appointment: Appointment, ledger: Ledger): void {
  const { number, customerId, bookedAt, branchId } = appointment;
  // The record has to be in the ledger before the lookup below, or a new customer's first booking
  // would be dropped. A regular is expected to be there already.
  if (appointment.isNewCustomer) {
    const known = { customerId, businessId: DEMO_BUSINESS_ID, branchId, reference: `N${number}` };
    ledger.customers.set(customerId, createCustomer({ ...known, signedUpDate: bookedAt }));
  }
  const customer = ledger.customers.get(customerId);
  // A person may have deleted the record.
  if (customer === undefined) return;
  const deposit = appointment.deposit > 0 ? payDeposit(appointment, customer, ledger) : undefined;
  // The order of the spreads matters: what `describeVisit` returns wins over fields of the same
  // name in the appointment, and the status and payments given here win over those from
  // `createBooking`.
  ledger.bookings.set(number, {
    ...createBooking({
      ...appointment,
      ...describeVisit(appointment, number, bookedAt, customer),
      customer,
      bookingId: number,
    }),
    status:
      appointment.acceptedAt === undefined ? BOOKING_STATUS.CONFIRMED : BOOKING_STATUS.PENDING_CUSTOM_PAYMENT,
    payments: deposit ? [refer(deposit)] : [],
  });
}

/**
 * The D sets the deposit's number apart from that of the later payment, which uses the bare
 * number. `bookingId` ties both to the same booking.
 */
function payDeposit(appointment: Appointment, customer: Customer, ledger: Ledger): Payment {
  const { number, bookedAt, deposit } = appointment;
  const occasion = { ...describeVisit(appointment, `${number}D`, bookedAt, customer), bookingId: number };
  const payment = createDeposit(occasion, deposit);
  ledger.payments.set(payment.paymentId, payment);
  return payment;
}

function accept(appointment: Appointment, at: number, ledger: Ledger): void {
  const booking = findUntouched(appointment, BOOKING_STATUS.PENDING_CUSTOM_PAYMENT, ledger);
  if (booking)
    change(booking, { status: BOOKING_STATUS.CONFIRMED }, BOOKING_OPERATION.MERCHANT_CONFIRM, at, ledger);
}

/**
 * Expects a confirmed booking, so one that waited for acceptance must have been accepted first.
 * The payments stay as they are, and a deposit remains linked.
 */
function cancel(appointment: Appointment, at: number, ledger: Ledger): void {
  const booking = findUntouched(appointment, BOOKING_STATUS.CONFIRMED, ledger);
  if (booking) change(booking, { status: BOOKING_STATUS.CANCELLED }, BOOKING_OPERATION.CANCEL, at, ledger);
}

/**
 * Only the attendance and the payments change here; the status stays confirmed. A missed visit is
 * recorded as a no-show, sells nothing and keeps the link of its deposit.
 */
function finish(appointment: Appointment, at: number, ledger: Ledger): void {
  const booking = findUntouched(appointment, BOOKING_STATUS.CONFIRMED, ledger);
  if (booking === undefined) return;
  const attendanceStatus = appointment.isMissed ? ATTENDANCE_STATUS.NO_SHOW : ATTENDANCE_STATUS.ATTENDED;
  const payment = appointment.isMissed ? undefined : payFor(appointment, booking, at, ledger);
  // The new payment's link goes behind the existing ones, so the deposit's link is kept.
  const payments = [
    ...(booking.payments ?? []),
    ...(payment ? [{ ...refer(payment), ...describeCover(booking, payment) }] : []),
  ];
  change(booking, { attendanceStatus, payments }, BOOKING_OPERATION.CONFIRM_ATTENDANCE, at, ledger);
}

function payFor(appointment: Appointment, booking: Booking, at: number, ledger: Ledger): Payment | undefined {
  const { service, variant, price, product, number } = appointment;
  const done: SoldItem = {
    id: service.serviceId,
    name: service.name,
    classification: CATALOGUE_TYPE.SERVICE,
    variantId: variant?.id,
    variantName: variant?.name,
    unitPrice: price,
    quantity: 1,
  };
  // A service priced at 0 is left out. With a product the sale then holds the product alone;
  // without one there is nothing to sell and no payment is made.
  const sold = [...(price > 0 ? [done] : []), ...(product ? [toSoldProduct(product)] : [])];
  if (sold.length === 0) return undefined;
  const customer = ledger.customers.get(appointment.customerId);
  // The deposit is found by the purpose on its link, so one whose link has lost its purpose is not
  // counted towards the sale.
  const paidAhead = booking.payments?.find(({ purpose }) => purpose === PAYMENT_PURPOSE.DEPOSIT);
  const deposit = ledger.payments.get(paidAhead?.id ?? "");
  const occasion = { ...describeVisit(appointment, number, at, customer), bookingId: booking.bookingId };
  return ringUp(
    { ...occasion, sold, deposit, method: appointment.method, discountRate: appointment.discountRate },
    ledger,
  );
}

/** What a person has changed meanwhile stays as that person left it. */
function findUntouched(
  { number, start }: Appointment,
  status: BOOKING_STATUS,
  ledger: Ledger,
): Booking | undefined {
  // Three things must hold: the expected status, the planned start and no attendance yet. A
  // booking planned for 10:00 that somebody moved to 11:00 fails the second, and its remaining
  // steps are skipped.
  const booking = ledger.bookings.get(number);
  // The link of a payment that was voided has no purpose.
  const isPaid = booking?.payments?.some(({ purpose }) => purpose && purpose !== PAYMENT_PURPOSE.DEPOSIT);
  const isAsPlanned = booking?.status === status && booking.startTime === start && !booking.attendanceStatus;
  return isAsPlanned && !isPaid ? booking : undefined;
}

/**
 * Stores a new record instead of altering the one passed in. The audit is copied with the new
 * entry at its end, and the member listed first on the booking counts as the one who made the
 * change.
 */
function change(
  booking: Booking,
  changes: Partial<Booking>,
  action: BOOKING_OPERATION,
  updatedAt: number,
  ledger: Ledger,
): void {
  const entry = { action, updatedBy: booking.staffIds?.[0], updatedAt, changes: [] };
  const audit = [...(booking.audit ?? []), entry];
  ledger.bookings.set(booking.bookingId, {
    ...booking,
    ...changes,
    audit,
    updatedAt,
    updatedBy: entry.updatedBy,
  });
}

const refer = ({ paymentId, purpose, createdAt }: Payment): BookingPaymentRef => ({
  id: paymentId,
  purpose,
  createdAt,
});
