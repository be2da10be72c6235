// Who is sent which message about a visit.
import { BOOKING_OPERATION, BOOKING_STATUS } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Booking, BookingCustomer } from "../../contracts/records/Booking.ts";
import type { CustomerMessage } from "../../contracts/records/CustomerMessage.ts";
import type { WHATSAPP_TEMPLATE_KIND } from "../../contracts/whatsappTemplates.ts";
import { scopeOfMessages } from "../customers/moveActivity.ts";
import type { PassedTime } from "../PassedTime.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { fillMessage } from "./fillMessage.ts";
import { listChanges } from "./listChanges.ts";

interface BookingWrite {
  operation: BOOKING_OPERATION;
  before: Booking | undefined;
  after: Booking;
  now: number;
}

const { CONFIRMED, CANCELLED, PENDING_BILLPLZ_PAYMENT, PENDING_CUSTOM_PAYMENT } = BOOKING_STATUS;

/** Staff answer all other writes themselves: whoever cancels or decides says there whether to tell. */
const FORM_WRITES: string[] = [BOOKING_OPERATION.ADD, BOOKING_OPERATION.UPDATE];

/** What the customers learn of an edit. All else is the business's own affair. */
const NEWS = ["startTime", "branch", "service", "status"];

/** Whoever is added gets a confirmation, and whoever no longer comes the message of a cancelled visit. */
export function tellCustomers(store: RecordStore, write: BookingWrite): CustomerMessage[] {
  const { operation, before, after, now } = write;
  const isUnasked = FORM_WRITES.includes(operation) && alwaysSends(store, after);
  if (isUnasked && (after.startTime ?? 0) <= now) return [];

  const earlier = listComing(before);
  const coming = listComing(after);
  const without = (guests: BookingCustomer[], others: BookingCustomer[]) =>
    guests.filter((guest) => !others.some((other) => nameGuest(other) === nameGuest(guest)));
  const added = without(coming, earlier);
  const stayed = without(coming, added);
  const removed = without(earlier, coming);
  const changes = before ? listChanges(before, after) : [];
  const concernsAll = isUnasked
    ? changes.some(({ attr }) => NEWS.includes(attr))
    : changes.length > 0 || added.length + removed.length === 0;

  const numberOf = (guest: BookingCustomer) => findNumber(store, guest, after, before);
  const listReachable = (guests: BookingCustomer[]) =>
    guests.filter((guest) => guest.customerId && numberOf(guest));
  const confirmed = new Set(listReachable(added).map(numberOf));
  // Mother and daughter may share a phone. If it read that the visit is cancelled, nobody would come.
  const sharing = removed.flatMap(
    (guest) => listReachable(stayed).find((other) => numberOf(other) === numberOf(guest)) ?? [],
  );
  const updated = concernsAll
    ? stayed
    : [...new Set(sharing)].filter((guest) => !confirmed.has(numberOf(guest)));
  const numbers = new Set(coming.map(numberOf));
  const cancelled = removed.filter((guest) => !numbers.has(numberOf(guest)));

  const isAccepted = isWaiting(before) && !isWaiting(after);
  const tell = (guests: BookingCustomer[], kind: WHATSAPP_TEMPLATE_KIND, booking = after) =>
    writeTo(store, booking, listReachable(guests), kind);
  return send(store, after, now, [
    ...tell(added, isWaiting(after) ? "pendingApproval" : "confirmation"),
    ...tell(updated, isAccepted ? "confirmation" : "update"),
    // They know it as it was.
    ...tell(cancelled, "cancellation", before),
  ]);
}

/** Nobody is asked there whether a saved form is worth a message. */
const alwaysSends = (store: RecordStore, { businessId = "", branchId = "" }: Booking) =>
  shelfOf(store, "branches").get(businessId, branchId)?.schedulingSettings?.alwaysSendBookingConfirmation ===
  "alwaysSend";

const listComing = ({ status, customers = [] }: Partial<Booking> = {}): BookingCustomer[] =>
  status === CANCELLED ? [] : customers;

/** Some guests have no record. */
const nameGuest = ({ customerId, name, phoneNo }: BookingCustomer) => customerId || `${name}|${phoneNo}`;

const isWaiting = ({ status }: Partial<Booking> = {}) =>
  status === PENDING_CUSTOM_PAYMENT || status === PENDING_BILLPLZ_PAYMENT;

/** An older form may lack a number that was added since, but not the customer's record or the visit as it was. */
function findNumber(store: RecordStore, guest: BookingCustomer, ...versions: (Booking | undefined)[]) {
  const { businessId = "" } = versions[0] ?? {};
  const entries = versions
    .flatMap((version) => version?.customers ?? [])
    .filter((entry) => nameGuest(entry) === nameGuest(guest));
  return (
    shelfOf(store, "customers").get(businessId, guest.customerId ?? "")?.customerPhoneNo ||
    entries.map(({ phoneNo, phone }) => phoneNo || phone).find(Boolean)
  );
}

const writeTo = (
  store: RecordStore,
  booking: Booking,
  guests: BookingCustomer[],
  kind: WHATSAPP_TEMPLATE_KIND,
) =>
  guests.flatMap(({ customerId }) =>
    customerId ? { customerId, content: fillMessage(store, booking, kind) } : [],
  );

/** It shows in the customers' own records, too. */
function send(
  store: RecordStore,
  { bookingId, businessId = "", messages = [] }: Booking,
  now: number,
  news: { customerId: string; content: string }[],
): CustomerMessage[] {
  return news.map(({ customerId, content }, index) => {
    const message = {
      messageId: `booking-${bookingId}-${messages.length + index + 1}`,
      businessCommsId: `${businessId}${customerId}`,
      bookingId,
      updatedAt: now,
      content,
    };
    const scope = scopeOfMessages(businessId, message.businessCommsId);
    return shelfOf(store, "messages").put(scope, message.messageId, message, now);
  });
}

/** Whoever booked or moved a visit after the time of its reminder gets none. */
export function sendReminders({ store, businessId, since, now }: PassedTime): void {
  const bookings = shelfOf(store, "bookings");
  const due = bookings.list(businessId, {
    from: now + 1,
    filters: [
      { fields: ["reminder.remindAt"], operator: LIST_OPERATOR.ABOVE, value: since },
      { fields: ["reminder.remindAt"], operator: LIST_OPERATOR.AT_MOST, value: now },
      { fields: ["status"], operator: LIST_OPERATOR.EQUALS, value: CONFIRMED },
    ],
  });
  for (const booking of due) {
    const reachable = listComing(booking).filter((guest) => findNumber(store, guest, booking));
    const news = writeTo(store, booking, reachable, "reminder");
    const messages = [...(booking.messages ?? []), ...send(store, booking, now, news)];
    bookings.put(businessId, booking.bookingId, { ...booking, messages });
  }
}
