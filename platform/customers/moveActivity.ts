import { isDeepStrictEqual } from "node:util";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Booking, BookingCustomer } from "../../contracts/records/Booking.ts";
import type { Customer } from "../../contracts/records/Customer.ts";
import { toGuest } from "../../rules/visitEntries.ts";
import { moveAssets } from "../assets.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import type { CustomerDesk } from "./CustomerDesk.ts";

export const toPayer = ({ customerId, customerName, customerPhoneNo, customerEmail }: Customer) => ({
  customerId,
  customerName,
  customerPhoneNo,
  customerEmail,
});

/** Older visits have the number in `phone`, where it would stand in for one that was taken out. */
const toContacts = (customer: Customer) => ({ ...toGuest(customer), phone: undefined });

/** The customers of a visit, of whom some have become others. Whoever stood on it as both stands there once. */
export function followGuests(
  guests: BookingCustomer[],
  findStayed: (customerId?: string) => Customer | undefined,
): BookingCustomer[] {
  const followed: BookingCustomer[] = [];
  for (const guest of guests) {
    const stayed = findStayed(guest.customerId);
    if (!stayed) followed.push(guest);
    else if (![...guests, ...followed].some(({ customerId }) => customerId === stayed.customerId)) {
      followed.push({ ...guest, ...toContacts(stayed) });
    }
  }
  return followed;
}

/** Looking for the id's text first leaves the slower filter less to read. */
export const listBookingsOf = (store: RecordStore, businessId: string, customerId: string): Booking[] =>
  shelfOf(store, "bookings").list(businessId, {
    filters: [{ fields: ["customerIds"], operator: LIST_OPERATOR.EQUALS, value: customerId }],
    mentions: customerId,
  });

/** What a customer is called, how she is reached and her birthday change on all her visits, past ones, too. */
export function passOnContacts({ store, businessId }: CustomerDesk, before: Customer, after: Customer): void {
  const contacts = toContacts(after);
  if (isDeepStrictEqual(contacts, toContacts(before))) return;
  const { customerId } = after;
  const bookings = shelfOf(store, "bookings");
  for (const booking of listBookingsOf(store, businessId, customerId)) {
    const customers = booking.customers?.map((guest) =>
      guest.customerId === customerId ? { ...guest, ...contacts } : guest,
    );
    bookings.put(businessId, booking.bookingId, { ...booking, customers });
  }
}

/** Bookings, payments, messages and files of the one become those of the other. */
export function moveActivity(store: RecordStore, businessId: string, from: string, to: Customer): void {
  const { customerId } = to;
  const payments = shelfOf(store, "payments");
  const bookings = shelfOf(store, "bookings");
  const filters = [{ fields: ["customerId"], operator: LIST_OPERATOR.EQUALS, value: from }];
  for (const payment of payments.list(businessId, { filters })) {
    payments.put(businessId, payment.paymentId, { ...payment, ...toPayer(to) });
    // She may have left the class that she has paid, and come back to it.
    const visit = bookings.get(businessId, payment.bookingId ?? "");
    if (visit) bookings.put(businessId, visit.bookingId, renamePayer(visit, from, customerId));
  }

  for (const booking of listBookingsOf(store, businessId, from)) {
    bookings.put(businessId, booking.bookingId, {
      ...booking,
      customerIds: [...new Set(booking.customerIds?.map((id) => (id === from ? customerId : id)))],
      customers: followGuests(booking.customers ?? [], (id) => (id === from ? to : undefined)),
    });
  }

  const messages = shelfOf(store, "messages");
  const scopeOf = (id: string) => scopeOfMessages(businessId, businessId + id);
  for (const { key, record } of messages.listPlaced(scopeOf(from))) {
    messages.put(scopeOf(customerId), key.id, record, key.at);
  }
  messages.clear(scopeOf(from));

  moveAssets(store, businessId, from, customerId);
}

const renamePayer = (visit: Booking, from: string, to: string): Booking => ({
  ...visit,
  payments: visit.payments?.map((link) => ({
    ...link,
    covers: link.covers?.map((one) => (one.guestId === from ? { ...one, guestId: to } : one)),
  })),
});

/** The id that names a customer's messages begins with that of the business, as may that of another business. */
export const scopeOfMessages = (businessId: string, commsId: string) => `${businessId}|${commsId}`;
