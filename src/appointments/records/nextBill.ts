// What is still to be sold for a visit that has been paid in part, and to whom. The till and its question ask here.
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingCustomer } from "../../../contracts/records/Booking.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { isForLaterAlone, recallCovers } from "../../../rules/describeCover.ts";
import { isSamePerson, listOpenParts } from "../../../rules/visitParts.ts";

export interface NextBill {
  guest: BookingCustomer | undefined;
  services: BookingCartItem[];
}

/** Undefined if the visit's sales have paid for all, or if there are none. A class is sold to one guest after the other. */
export function findNextBill(booking: Booking, payments: readonly Payment[]): NextBill | undefined {
  const sales = listSales(payments);
  const payers = sales.filter((sale) => !isForLaterAlone(sale));
  const hasPaid = (guest: BookingCustomer) => payers.some((payer) => isSamePerson(guest, payer));
  const open = listOpenParts(recallCovers(booking, payments));
  const { guests } = open.find((part) => !part.guests.every(hasPaid)) ?? open[0] ?? {};
  if (sales.length === 0 || !guests) return undefined;
  return {
    guest: guests.find((guest) => !hasPaid(guest)) ?? guests[0],
    services: open.filter((part) => part.guests === guests).map(({ service }) => service),
  };
}

/** The sales that have paid the booking. A voided one has not. */
export const listSales = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    ({ status, purpose }) => status === PAYMENT_STATUS.PAID && purpose !== PAYMENT_PURPOSE.DEPOSIT,
  );
