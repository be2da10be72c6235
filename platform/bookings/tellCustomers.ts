import type { BOOKING_OPERATION } from "../../contracts/bookings.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { CustomerMessage } from "../../contracts/records/CustomerMessage.ts";
import { scopeOfMessages } from "../customers/moveActivity.ts";
import type { RecordStore } from "../RecordStore.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";

const NEWS: Partial<Record<BOOKING_OPERATION, string>> = {
  ADD: "is booked",
  UPDATE: "has changed",
  CANCEL: "is cancelled",
  MERCHANT_CONFIRM: "is confirmed",
  MERCHAT_REJECT: "could not be accepted",
};

/** One message for each customer of the booking; it shows in that customer's record too. */
export function tellCustomers(
  store: RecordStore,
  { bookingId, businessId = "", customers = [], cart, startTime = 0, messages = [] }: Booking,
  operation: BOOKING_OPERATION,
  now: number,
): CustomerMessage[] {
  const business = shelfOf(store, "businesses").get(businessId, businessId);
  const style = { dateStyle: "full", timeStyle: "short", timeZone: timeZoneOf(store, businessId) } as const;
  const time = new Date(startTime * 1000).toLocaleString("en-MY", style);
  const services = cart?.items?.map(({ label }) => label).join(", ");
  return customers
    .filter(({ customerId }) => customerId)
    .map(({ customerId, name = "" }, index) => {
      const message = {
        messageId: `booking-${bookingId}-${messages.length + index + 1}`,
        businessCommsId: `${businessId}${customerId}`,
        bookingId,
        updatedAt: now,
        content: `Hi ${name}, your appointment at ${business?.name} ${NEWS[operation]}.\n_${services}, ${time}_`,
      };
      const scope = scopeOfMessages(businessId, message.businessCommsId);
      return shelfOf(store, "messages").put(scope, message.messageId, message, now);
    });
}
