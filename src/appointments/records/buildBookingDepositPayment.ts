/*
 * Turns the deposit form, with the booking, business, customer and member around it, into one
 * finished payment record that has a single deposit line. It only builds the object, stamped with
 * the current time; sending it is left to the caller, who must handle null when the booking or
 * business is not there. Booking, branch and payer are taken from separate sources and are not
 * checked against each other.
 */
import { CATALOGUE_TYPE } from "../../../contracts/catalogue.ts";
import {
  ITEM_PURPOSE,
  PAYMENT_APPLICATION,
  PAYMENT_LOCATION,
  PAYMENT_METHOD,
  PAYMENT_PURPOSE,
  PAYMENT_STATUS,
} from "../../../contracts/payments.ts";
import type { Booking, BookingCustomer } from "../../../contracts/records/Booking.ts";
import type { Business } from "../../../contracts/records/Business.ts";
import type { Member } from "../../../contracts/records/Member.ts";
import type { Payment } from "../../../contracts/records/Payment.ts";
import { getMemberName } from "../../../rules/getMemberName.ts";
import { nowInSeconds } from "../../core/time/nowInSeconds.ts";
import { roundedNumberOr } from "../../core/values/numbers.ts";

export interface DepositFormValues {
  /** Which of the booking's customers pays, by her place among them. */
  guest: number;
  /** The reference id of a payment method. */
  paymentMode: string | null;
  depositAmount: number;
  note: string;
}

interface DepositSources {
  form: DepositFormValues;
  booking: Booking | null | undefined;
  /**
   * The payer, already picked: the builder does not read the form's `guest`. When undefined, the
   * record gets no customer fields at all.
   */
  customer: BookingCustomer | undefined;
  business: Business | null | undefined;
  branchId: string;
  user: Member | undefined;
}

/** A plain record of money received: no tax, no discount. */
export function buildBookingDepositPayment(sources: DepositSources): Payment | null {
  const { form, booking, customer, business, branchId, user } = sources;
  // A business without an id is treated like none, since the payment could not be assigned to it.
  if (!booking || !business?.businessId) return null;
  // Rounded once, here, so that the payable, net, with-tax and without-tax totals and the price of
  // the line are the same number.
  const amount = roundedNumberOr(form.depositAmount);
  // An empty currency falls back as well, and the result is used for both the payment and its
  // line.
  const currency = business.currency || "MYR";
  // Without a user id the list stays empty, and so does `memberIds`, which is derived from it.
  const members = user?.userId ? [{ userId: user.userId, name: getMemberName(user) }] : [];
  return {
    paymentId: "create",
    businessId: business.businessId,
    branchId,
    bookingId: booking.bookingId,
    createdAt: nowInSeconds(),
    note: form.note,
    currency,
    purpose: PAYMENT_PURPOSE.DEPOSIT,
    status: PAYMENT_STATUS.PAID,
    application: PAYMENT_APPLICATION.ORVELLA,
    paymentLocation: PAYMENT_LOCATION.ONLINE,
    totalPayableAmount: amount,
    totalDiscountAmount: 0,
    totalTaxAmount: 0,
    totalChargeAmount: 0,
    totalNetAmount: amount,
    paymentMode: form.paymentMode || PAYMENT_METHOD.OTHER,
    totalExcludingTax: amount,
    totalIncludingTax: amount,
    items: [
      {
        id: "DEPOSIT",
        name: "Deposit",
        classification: CATALOGUE_TYPE.DEPOSIT,
        purposeId: ITEM_PURPOSE.DEPOSIT,
        quantity: 1,
        unitPrice: amount,
        currency,
        totalExcludingTax: amount,
        intrinsicValue: amount,
      },
    ],
    totalComms: 0,
    members,
    memberIds: members.map(({ userId }) => userId),
    ...(customer && {
      customerEmail: customer.email,
      customerPhoneNo: customer.phoneNo ?? customer.phone,
      customerName: customer.name,
      customerId: customer.customerId,
    }),
  };
}
