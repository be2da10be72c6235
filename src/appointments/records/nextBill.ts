// Who pays next for a visit that has been paid in part, and what is still to be sold.
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingCustomer } from "../../../contracts/records/Booking.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { countOpenPlaces, eachGuestPays } from "./paidPlaces.ts";

/** Of a booking on which each guest pays her own place, the first one who still has to. */
export function findNextPayer(booking: Booking, payments: readonly Payment[]): BookingCustomer | undefined {
  const left = countOpenPlaces(booking);
  if (left === 0 || !eachGuestPays(booking)) return undefined;
  // Whoever paid for a friend, or without a name, most likely did so for those who stand first.
  const [next] = listNonPayers(booking, payments).slice(-left);
  return next;
}

export const listNonPayers = ({ customers = [] }: Booking, payments: readonly Payment[]): BookingCustomer[] =>
  customers.filter((guest) => !listSales(payments).some((payer) => isSamePerson(guest, payer)));

/** A guest without a record may get one at the till, with the number that she gave. */
export const isSamePerson = (
  { customerId, phoneNo, phone }: BookingCustomer,
  customer: Pick<Payment, "customerId" | "customerPhoneNo">,
): boolean =>
  customerId
    ? customerId === customer.customerId
    : [phoneNo, phone].some((number) => number && number === customer.customerPhoneNo);

/** The sales that have paid the booking. A voided one has not. */
export const listSales = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    ({ status, purpose }) => status === PAYMENT_STATUS.PAID && purpose !== PAYMENT_PURPOSE.DEPOSIT,
  );

/** Two friends may each pay their own part. Empty if the booking's sales have sold all of its services, or none. */
export function listUnsoldRest({ cart }: Booking, payments: readonly Payment[]): BookingCartItem[] {
  const booked = cart?.items ?? [];
  const rest = [...booked];
  for (const { id, variantId, quantity = 1 } of listSales(payments).flatMap(({ items = [] }) => items)) {
    const isSold = (item: BookingCartItem) => item.id === id;
    for (let unit = 0; unit < quantity && rest.some(isSold); unit += 1) {
      const exact = rest.findIndex((item) => isSold(item) && item.variantId === variantId);
      rest.splice(exact < 0 ? rest.findIndex(isSold) : exact, 1);
    }
  }
  return rest.length < booked.length ? rest : [];
}
