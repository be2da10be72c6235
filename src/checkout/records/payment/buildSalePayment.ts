// The record that a cart becomes.
import { CATALOGUE_TYPE } from "../../../../contracts/catalogue.ts";
import {
  PAYMENT_LOCATION,
  PAYMENT_METHOD,
  PAYMENT_PURPOSE,
  PAYMENT_STATUS,
} from "../../../../contracts/payments.ts";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { Business } from "../../../../contracts/records/Business.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import { isForLaterAlone } from "../../../../rules/describeCover.ts";
import { isKeptForCustomer } from "../../../../rules/saleItems.ts";
import { eachGuestPays, isSamePerson } from "../../../../rules/visitParts.ts";
import { nowInSeconds } from "../../../core/time/nowInSeconds.ts";
import {
  buildMemberNameList,
  constructFinalMemberIds,
  type MemberLookup,
} from "../commission/constructFinalMemberIds.ts";
import { getRecordedMethod } from "../paymentMethods.ts";
import { createPaymentLine, creditSelectionsToSubPayments, getUnpaidAmount } from "./paymentLines.ts";

export const PAYMENT_SUBMISSION_MODE = {
  PAY_FULL: "pay-full",
  /** What is unpaid goes on the customer's balance. */
  OWE_THE_REST: "owe-the-rest",
} as const;
export type PAYMENT_SUBMISSION_MODE = (typeof PAYMENT_SUBMISSION_MODE)[keyof typeof PAYMENT_SUBMISSION_MODE];

export interface Sale {
  cart: CheckoutCart;
  paymentSubmissionMode: PAYMENT_SUBMISSION_MODE;
  /** The `referenceId` of the chosen method. */
  selectedPaymentMethod?: string;
  /** They name the business's own methods. */
  posSettings?: PosSettings | null | undefined;
}

const { MIXED, OTHER, PROFILE_BALANCE, PROFILE_CREDIT } = PAYMENT_METHOD;

export function buildPaymentModeAndLines({
  cart,
  paymentSubmissionMode: mode,
  selectedPaymentMethod: method = OTHER,
  balance = getUnpaidAmount(cart),
  posSettings,
}: Sale & { balance?: number }) {
  const entered = {
    paymentMode: MIXED as string,
    payments: cart.payments,
    previousPayments: cart.paymentsFromLinkedBooking ?? undefined,
  };
  if (mode === PAYMENT_SUBMISSION_MODE.OWE_THE_REST) {
    if (balance <= 0) return entered;
    return { ...entered, payments: [...cart.payments, createPaymentLine(PROFILE_BALANCE, balance)] };
  }
  if (cart.payments.length > 0) return entered;
  const own = posSettings?.customPaymentMethods?.find(
    (entry) => entry.type === "custom" && getRecordedMethod(entry) === method,
  );
  const payments =
    method === PROFILE_CREDIT && cart.creditSelections
      ? creditSelectionsToSubPayments(cart.creditSelections)
      : [createPaymentLine(method, balance, own && { name: own.name })];
  return { ...entered, paymentMode: payments.length > 1 ? MIXED : method, payments };
}

export function buildSalePayment(
  sale: Sale & { business: Business; branchId: string; getMemberById: MemberLookup },
): Payment {
  const { cart, business, branchId, getMemberById } = sale;
  const { evaluatedCart: totals, customer, commissionPattern } = cart;
  const visit = paysForVisit(cart) ? cart.linkedBooking : null;
  const memberIds = constructFinalMemberIds(cart, cart.servingMembers);
  return {
    paymentId: "create",
    businessId: business.businessId,
    branchId,
    bookingId: visit?.bookingId,
    // A deposit that was still pending was not known. Its link got its purpose when it was accepted.
    knownPaymentIds: visit?.payments?.filter(({ purpose }) => purpose).map(({ id }) => id),
    billedServices: visit ? cart.billedServices : undefined,
    isGuestsOwn: (visit && isGuestOfClass(visit, customer)) || undefined,
    cartId: cart.cartId,
    status: PAYMENT_STATUS.PAID,
    createdAt: cart.checkoutDate || nowInSeconds(),
    currency: business.currency || "myr",
    purpose: PAYMENT_PURPOSE.GENERAL,
    // In capitals on sales; deposits have it in lower case.
    application: "ORVELLA",
    paymentLocation: PAYMENT_LOCATION.IN_STORE,
    ...buildPaymentModeAndLines(sale),
    items: cart.items.map(toPaymentItem),

    totalNetAmount: totals.totalNetAmount,
    totalDiscountAmount: totals.totalDiscountAmount,
    totalChargeAmount: totals.totalChargeAmount,
    totalExcludingTax: totals.totalExcludingTax,
    totalTaxAmount: totals.totalTaxAmount,
    totalIncludingTax: totals.totalIncludingTax,
    totalPreviousPaidAmount: totals.totalPreviousPaidAmount,
    rounding: totals.rounding,
    totalPayableAmount: totals.totalPayableAmount,
    billWideDiscounts: totals.billWideDiscounts,
    billWideCharges: totals.billWideCharges,
    billWideTaxes: totals.billWideTaxes,

    memberIds,
    members: buildMemberNameList(memberIds, getMemberById, cart.servingMembers),
    commissionPatternId: commissionPattern?.patternId,
    commissionPatternVersion: commissionPattern?.version,
    rewardProgramId: cart.rewardProgram?.programId,
    customerId: customer?.customerId,
    customerName: customer?.customerName,
    customerPhoneNo: customer?.customerPhoneNo,
    customerEmail: customer?.customerEmail,
    note: cart.note,
    privateNote: cart.privateNote,
    termsNConditions: cart.termsNConditions,
    displayNote: cart.displayNote,
  };
}

export const sellsServiceNow = ({ items }: Pick<CheckoutCart, "items">): boolean =>
  items.some((item) => item.classification === CATALOGUE_TYPE.SERVICE && !isKeptForCustomer(item));

/** Beside a pass it takes one: without it, the visit's services are still to be redeemed, or sold. */
const paysForVisit = (cart: CheckoutCart): boolean =>
  !cart.linkedBooking?.cart?.items?.length ||
  Boolean(cart.paymentsFromLinkedBooking?.length) ||
  !isForLaterAlone(cart);

const isGuestOfClass = (visit: Booking, payer: CheckoutCart["customer"]): boolean =>
  eachGuestPays(visit) &&
  Boolean(payer?.customerId && visit.customers?.some((guest) => isSamePerson(guest, payer)));

/**
 * A package and a voucher go along: the customer gets what was sold, whatever becomes of it in the catalogue. No payment
 * shows the pictures, which could not be deleted while one names them.
 */
function toPaymentItem(item: CartItem): PaymentItem {
  const { cartItemId, service, product, isBooked, commissionSplitType, tags, orvellaPackage, ...sent } = item;
  return orvellaPackage ? { ...sent, orvellaPackage: { ...orvellaPackage, imageUrls: undefined } } : sent;
}
