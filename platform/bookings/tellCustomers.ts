import { type BOOKING_OPERATION, BOOKING_STATUS } from "../../contracts/bookings.ts";
import { LIST_OPERATOR } from "../../contracts/lists.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { CustomerMessage } from "../../contracts/records/CustomerMessage.ts";
import { scopeOfMessages } from "../customers/moveActivity.ts";
import type { PassedTime } from "../PassedTime.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";

type Occasion = BOOKING_OPERATION | "REMINDER";

const NEWS: Partial<Record<Occasion, string>> = {
  ADD: "is booked",
  UPDATE: "has changed",
  CANCEL: "is cancelled",
  MERCHANT_CONFIRM: "is confirmed",
  MERCHAT_REJECT: "could not be accepted",
  REMINDER: "is coming up",
};

/** One message for each customer of the booking; it shows in that customer's record too. */
export function tellCustomers(
  store: RecordStore,
  { bookingId, businessId = "", customers = [], cart, startTime = 0, messages = [] }: Booking,
  occasion: Occasion,
  now: number,
): CustomerMessage[] {
  const business = shelfOf(store, "businesses").get(businessId, businessId);
  const style = { dateStyle: "full", timeStyle: "short", timeZone: timeZoneOf(store, businessId) } as const;
  const time = new Date(startTime * 1000).toLocaleString("en-MY", style);
  const facts = [...(cart?.items ?? []).map(({ label }) => label), time].join(", ");
  return customers
    .filter(({ customerId }) => customerId)
    .map(({ customerId, name = "" }, index) => {
      const message = {
        messageId: `booking-${bookingId}-${messages.length + index + 1}`,
        businessCommsId: `${businessId}${customerId}`,
        bookingId,
        updatedAt: now,
        content: `Hi ${name}, your appointment at ${business?.name} ${NEWS[occasion]}.\n_${facts}_`,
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
      { fields: ["status"], operator: LIST_OPERATOR.EQUALS, value: BOOKING_STATUS.CONFIRMED },
    ],
  });
  for (const booking of due) {
    const messages = [...(booking.messages ?? []), ...tellCustomers(store, booking, "REMINDER", now)];
    bookings.put(businessId, booking.bookingId, { ...booking, messages });
  }
}
