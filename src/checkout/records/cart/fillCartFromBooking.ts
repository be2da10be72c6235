import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../../contracts/catalogue.ts";
import { PAYMENT_PURPOSE, PAYMENT_STATUS } from "../../../../contracts/payments.ts";
import type { BookingCartItem } from "../../../../contracts/records/Booking.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { BookingWithPayments } from "../../../../contracts/services/BookingsService.ts";
import type { MemberLookup } from "../commission/constructFinalMemberIds.ts";
import { findDepositUtilization } from "../findDepositUtilization.ts";
import { toPreviousSubPayment } from "../payment/paymentLines.ts";
import { buildCartItem } from "./buildCartItem.ts";

export interface BookingLookups {
  getServiceById: (serviceId: string) => Service | null | undefined;
  getMemberById?: MemberLookup;
}

/** A new cart with the booking's services, staff, first customer and the deposits that no sale has used yet. */
export function fillCartFromBooking(
  cart: CheckoutCart,
  { booking, payments = [] }: BookingWithPayments,
  { getServiceById, getMemberById, currency }: BookingLookups & { currency?: string },
): CheckoutCart {
  const items = (booking.cart?.items ?? [])
    .filter(({ id }) => id)
    .map((booked) => {
      const known = getServiceById(booked.id);
      const variant = known?.variants?.find(({ id }) => id === booked.variantId);
      const isGone = !known || (booked.variantId && !variant);
      const service = isGone ? { ...known, ...toFormerService(booked, currency) } : known;
      const option = {
        defaultCurrency: currency,
        variant: variant ?? toFormerVariant(booked),
        rewardProgram: cart.rewardProgram,
      };
      return buildCartItem({ input: { classification: CATALOGUE_TYPE.SERVICE, service, option } });
    });
  const { customerId, name, phoneNo, phone, email } = booking.customers?.[0] ?? {};
  return {
    ...cart,
    linkedBooking: booking,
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

/** Of a booking's payments, the deposits that can still come off a bill. */
export const listOpenDeposits = (payments: readonly Payment[]): Payment[] =>
  payments.filter(
    (payment) =>
      payment.status === PAYMENT_STATUS.PAID &&
      payment.purpose === PAYMENT_PURPOSE.DEPOSIT &&
      !findDepositUtilization(payment, payments).utilized,
  );

/** The sale that has paid the booking. A voided one has not. */
export const findBookingSale = (payments: readonly Payment[]): Payment | undefined =>
  payments.find(
    ({ status, purpose }) => status === PAYMENT_STATUS.PAID && purpose !== PAYMENT_PURPOSE.DEPOSIT,
  );

/** What the catalogue no longer holds is sold under the name and at the price at which it was booked. */
const toFormerService = ({ id, label, price, colorCode }: BookingCartItem, currency?: string): Service => ({
  serviceId: id,
  name: label,
  priceStrategy: PRICE_STRATEGY.fixed,
  price: { amount: price?.amount, currency },
  colorCode,
});

const toFormerVariant = ({ variantId, variantName, price }: BookingCartItem) =>
  variantId ? { id: variantId, name: variantName, price } : undefined;
