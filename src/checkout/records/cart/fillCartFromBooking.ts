import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { Booking, BookingCartItem, BookingCustomer } from "../../../../contracts/records/Booking.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import { isSamePerson } from "../../../../rules/visitParts.ts";
import { findNextBill } from "../../../appointments/records/nextBill.ts";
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
 * A new cart with the booking's services, staff, first customer and the deposits that no sale has used yet. Once something
 * has been paid for it, with what is still to be sold, for the guest who pays next.
 */
export function fillCartFromBooking(
  cart: CheckoutCart,
  { booking, payments = [] }: BookingWithPayments,
  { getServiceById, getMemberById, currency }: BookingLookups,
): CheckoutCart {
  const { guest, services } = findNextBill(booking, payments) ?? {
    guest: booking.customers?.[0],
    services: booking.cart?.items ?? [],
  };
  const items = services
    .filter(({ id }) => id)
    .map((booked) => {
      const known = getServiceById(booked.id) ?? undefined;
      const variant = known?.variants?.find(({ id }) => id === booked.variantId);
      const isOpen = known && isPriceOpen(known, Boolean(variant));
      // An open price that was booked at 0 has not been named yet: the cashier does.
      const isAsBooked = isOpen ? Number(booked.price?.amount) > 0 : !known || (booked.variantId && !variant);
      const service = isAsBooked ? { ...known, ...toFormerService(booked, currency) } : known;
      const option = {
        defaultCurrency: currency,
        variant: isAsBooked ? toFormerVariant(booked) : variant,
        rewardProgram: cart.rewardProgram,
      };
      const line = buildCartItem({ input: { classification: CATALOGUE_TYPE.SERVICE, service, option } });
      return { ...line, isBooked: true };
    });
  const { customerId, name, phoneNo, phone, email } = guest ?? {};
  return {
    ...cart,
    linkedBooking: booking,
    linkedGuest: guest,
    billedServices: services.map(({ id, variantId }) => ({ id, variantId })),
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

/** Of a booking's payments, the deposits that can still come off a bill. */
export const listOpenDeposits = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    (payment) =>
      payment.status === PAYMENT_STATUS.PAID &&
      payment.purpose === PAYMENT_PURPOSE.DEPOSIT &&
      !findDepositUtilization(payment, payments).utilized,
  );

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
