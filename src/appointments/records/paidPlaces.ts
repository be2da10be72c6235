// For how many guests a booking has been paid. Badges and the till ask here.
import { PAYMENT_PURPOSE } from "../../../contracts/payments.ts";
import type { Booking } from "../../../contracts/records/Booking.ts";

/** If there are more guests than the services take persons, as in a class. Otherwise one sale pays for all. */
export function eachGuestPays({ customers = [], cart }: Booking): boolean {
  const persons = cart?.items?.reduce((sum, { slotCount }) => sum + (slotCount || 1), 0);
  return Boolean(persons && customers.length > persons);
}

export const countPaidPlaces = ({ payments = [] }: Booking): number =>
  payments
    .filter(({ purpose }) => purpose === PAYMENT_PURPOSE.GENERAL)
    .reduce((sum, { places = 1 }) => sum + places, 0);

export const countOpenPlaces = (booking: Booking): number =>
  Math.max(0, (eachGuestPays(booking) ? (booking.customers?.length ?? 0) : 1) - countPaidPlaces(booking));
