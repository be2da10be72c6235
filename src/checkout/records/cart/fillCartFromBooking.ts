import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingCustomer } from "../../../../contracts/records/Booking.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { countOpenPlaces, eachGuestPays } from "../../../appointments/records/paidPlaces.ts";
import type { MemberLookup } from "../commission/constructFinalMemberIds.ts";
import { findDepositUtilization } from "../findDepositUtilization.ts";
import { toPreviousSubPayment } from "../payment/paymentLines.ts";
import { buildCartItem, isPriceOpen } from "./buildCartItem.ts";
import { isRedeemed } from "./recomputeCartItem.ts";

interface BookingLookups {
  getServiceById: (serviceId: string) => Service | null | undefined;
  getMemberById?: MemberLookup;
  currency?: string;
}

/**
 * A new cart with the booking's services, staff, first customer and the deposits that no sale has used yet. Once a part of
 * it has been sold, with the rest, for a guest who has not paid. A class is sold whole to one guest after the other.
 */
export function fillCartFromBooking(
  cart: CheckoutCart,
  { booking, payments = [] }: BookingWithPayments,
  { getServiceById, getMemberById, currency }: BookingLookups,
): CheckoutCart {
  const next = findNextPayer(booking, payments);
  const rest = listUnsoldRest(booking, payments);
  const items = (rest.length > 0 ? rest : (booking.cart?.items ?? []))
    .filter(({ id }) => id)
    .map((booked) => {
      const known = getServiceById(booked.id);
      const variant = known?.variants?.find(({ id }) => id === booked.variantId);
      const isGone = !known || (booked.variantId && !variant) || isPriceOpen(known, Boolean(variant));
      const service = isGone ? { ...known, ...toFormerService(booked, currency) } : known;
      const option = {
        defaultCurrency: currency,
        variant: isGone ? toFormerVariant(booked) : variant,
        rewardProgram: cart.rewardProgram,
      };
      const line = buildCartItem({ input: { classification: CATALOGUE_TYPE.SERVICE, service, option } });
      return { ...line, isBooked: true };
    });
  const [friend] = rest.length > 0 ? listNonPayers(booking, payments) : [];
  const guest = next ?? friend ?? booking.customers?.[0];
  const { customerId, name, phoneNo, phone, email } = guest ?? {};
  return {
    ...cart,
    linkedBooking: booking,
    linkedGuest: guest,
    paymentsFromLinkedBooking: listOpenDeposits(payments).map(toPreviousSubPayment),
    items,
    servingMembers: (booking.staffs ?? [])
      .filter(({ staffId }) => staffId)
      .map(({ staffId, name }) => getMemberById?.(staffId) ?? { userId: staffId, name }),
    ...(customerId && {
      customer: { customerId, customerName: name, customerPhoneNo: phoneNo ?? phone, customerEmail: email },
    }),
  };
}

/**
 * Once neither a customer nor a service of its booking is left, a cart with somebody else's pays for that person alone.
 * The booking keeps its deposits and its staff, and can still be checked out.
 */
export function letGoOfBooking(cart: CheckoutCart): CheckoutCart {
  const { linkedBooking: booking, servingMembers } = cart;
  if (!booking || isStillFor(booking, cart)) return cart;
  const staffIds = booking.staffs?.map(({ staffId }) => staffId) ?? [];
  return {
    ...cart,
    linkedBooking: null,
    paymentsFromLinkedBooking: null,
    servingMembers: servingMembers?.filter(({ userId }) => !staffIds.includes(userId)),
  };
}

function isStillFor({ customers = [], cart }: Booking, sale: CheckoutCart): boolean {
  const { customer, items, linkedGuest } = sale;
  if (customers.length === 0 && !cart?.items?.length) return true;
  // Somebody else may pay for it with what she holds herself.
  const isBookedService = ({ id }: CartItem) => cart?.items?.some((booked) => booked.id === id);
  if (items.some((item) => item.isBooked || (isRedeemed(item) && isBookedService(item)))) return true;
  if (customer?.customerId) return customers.some((guest) => isSamePerson(guest, customer));
  // A guest without a record may have chosen other services.
  const guests = linkedGuest ? [linkedGuest] : customers;
  return items.length === 0 || guests.every(({ customerId }) => !customerId);
}

/** The guest whose visit the sale pays for, if it is for a customer who is none of the visit's. */
export function findOtherGuest(cart: CheckoutCart): BookingCustomer | undefined {
  const { linkedBooking, linkedGuest, customer } = cart;
  if (!linkedBooking || !customer) return undefined;
  const { customers: guests = [] } = linkedBooking;
  return guests.some((guest) => isSamePerson(guest, customer)) ? undefined : (linkedGuest ?? guests[0]);
}

/** Of a booking on which each guest pays her own place, the first one who still has to. */
export function findNextPayer(booking: Booking, payments: readonly Payment[]): BookingCustomer | undefined {
  const left = countOpenPlaces(booking);
  if (left === 0 || !eachGuestPays(booking)) return undefined;
  // Whoever paid for a friend, or without a name, most likely did so for those who stand first.
  const [next] = listNonPayers(booking, payments).slice(-left);
  return next;
}

const listNonPayers = ({ customers = [] }: Booking, payments: readonly Payment[]): BookingCustomer[] =>
  customers.filter((guest) => !listSales(payments).some((payer) => isSamePerson(guest, payer)));

/** A guest without a record may get one at the till, with the number that she gave. */
const isSamePerson = (
  { customerId, phoneNo, phone }: BookingCustomer,
  customer: Pick<Payment, "customerId" | "customerPhoneNo">,
): boolean =>
  customerId
    ? customerId === customer.customerId
    : [phoneNo, phone].some((number) => number && number === customer.customerPhoneNo);

/** Of a booking's payments, the deposits that can still come off a bill. */
export const listOpenDeposits = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    (payment) =>
      payment.status === PAYMENT_STATUS.PAID &&
      payment.purpose === PAYMENT_PURPOSE.DEPOSIT &&
      !findDepositUtilization(payment, payments).utilized,
  );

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

/** What the catalogue no longer offers so is sold under the name and at the price at which it was booked. */
const toFormerService = ({ id, label, price, colorCode }: BookingCartItem, currency?: string): Service => ({
  serviceId: id,
  name: label,
  priceStrategy: PRICE_STRATEGY.fixed,
  price: { amount: price?.amount, currency },
  colorCode,
});

const toFormerVariant = ({ variantId, variantName, price }: BookingCartItem) =>
  variantId ? { id: variantId, name: variantName, price } : undefined;
