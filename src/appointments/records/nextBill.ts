// What is still to be sold for a visit that has been paid in part, and to whom. The till and its question ask here.
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingCustomer } from "../../../contracts/records/Booking.ts";
import type { Payment, PaymentItem } from "../../../contracts/records/Payment.ts";
import { countOpenPlaces, eachGuestPays } from "./paidPlaces.ts";

export interface NextBill {
  guest: BookingCustomer | undefined;
  services: BookingCartItem[];
}

/** Undefined if the visit's sales have paid for all, or if there are none. A class is sold to one guest after the other. */
export function findNextBill(booking: Booking, payments: readonly Payment[]): NextBill | undefined {
  const { customers = [], cart } = booking;
  const sales = listSales(payments);
  if (sales.length === 0) return undefined;
  const paying = sales.filter(({ paymentId }) => !paysForNobody(booking, paymentId));
  const nonPayers = customers.filter((guest) => !paying.some((payer) => isSamePerson(guest, payer)));
  const openPlaces = eachGuestPays(booking) ? Math.min(countOpenPlaces(booking), nonPayers.length) : 0;
  const rest = listUnsoldRest(booking, paying);
  const services = rest.length === 0 && openPlaces > 0 ? (cart?.items ?? []) : rest;
  // Whoever paid for a friend, or without a name, most likely did so for those who stand first.
  const [guest = customers[0]] = nonPayers.slice(-openPlaces);
  return services.length > 0 ? { guest, services } : undefined;
}

/** She paid her own place alone and is no longer on the visit, or has bought something for later. */
const paysForNobody = ({ payments = [] }: Booking, paymentId: string): boolean =>
  payments.some(({ id, places }) => id === paymentId && places === 0);

/** A guest without a record may get one at the till, with the number that she gave. */
export const isSamePerson = (
  { customerId, phoneNo, phone }: BookingCustomer,
  customer: Pick<Payment, "customerId" | "customerPhoneNo">,
): boolean =>
  customerId
    ? customerId === customer.customerId
    : [phoneNo, phone].some((number) => number && number === customer.customerPhoneNo);

/** What is kept for later sells nothing of a visit. */
export const isForLater = ({ purposeId }: PaymentItem): boolean => purposeId === ITEM_PURPOSE.SAVE_FOR_LATER;

/** The sales that have paid the booking. A voided one has not. */
export const listSales = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    ({ status, purpose }) => status === PAYMENT_STATUS.PAID && purpose !== PAYMENT_PURPOSE.DEPOSIT,
  );

/**
 * Two friends may each pay their own part, and what was sold may have been exchanged on the visit since. A sale that names
 * no service, such as one that was paid online, has paid for all of them.
 */
function listUnsoldRest({ cart }: Booking, sales: readonly Payment[]): BookingCartItem[] {
  const booked = cart?.items ?? [];
  const rest = [...booked];
  const sold = sales.flatMap(({ items = [] }) => items).filter((item) => !isForLater(item));
  for (const { id, variantId, quantity = 1 } of sold) {
    const isSold = (item: BookingCartItem) => item.id === id;
    for (let unit = 0; unit < quantity && rest.some(isSold); unit += 1) {
      const exact = rest.findIndex((item) => isSold(item) && item.variantId === variantId);
      rest.splice(exact < 0 ? rest.findIndex(isSold) : exact, 1);
    }
  }
  const nameServices = sales.every(({ items = [] }) =>
    items.some(({ classification }) => classification === CATALOGUE_TYPE.SERVICE),
  );
  return rest.length < booked.length || nameServices ? rest : [];
}
