// What becomes of a payment, and of all that it changes, when it is recorded, decided, edited, voided or deleted.
import { isDeepStrictEqual } from "node:util";
import { fromAbsolute, toCalendarDate } from "@internationalized/date";
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import {
  ITEM_PURPOSE,
  PAYMENT_METHOD,
  PAYMENT_RECORD_VERSION,
  PAYMENT_STATUS,
} from "../../contracts/payments.ts";
import type { Payment, PaymentAuditEntry } from "../../contracts/records/Payment.ts";
import type { Voucher } from "../../contracts/records/Voucher.ts";
import type { WrittenPayment } from "../../contracts/services/FinanceService.ts";
import { type BusinessClock, hasEnded } from "../../rules/redeemables.ts";
import { isHandedOut } from "../../rules/saleItems.ts";
import { findStayed } from "../customers/combineCustomers.ts";
import { toPayer } from "../customers/moveActivity.ts";
import { toCents } from "../money.ts";
import { Refusal } from "../Refusal.ts";
import { dropSavedCart, recordedCartsOf } from "../services/savedCartCalls.ts";
import { shelfOf } from "../shelfOf.ts";
import { timeZoneOf } from "../timeZoneOf.ts";
import {
  linkToBooking,
  requireKnownPayments,
  requireOpenDeposits,
  requireUnused,
} from "./bookingPayments.ts";
import { describeMembership, moveMembership } from "./describeMembership.ts";
import { findPackageSold, isPackageSold } from "./grantPackage.ts";
import { findVoucherSold } from "./settleHoldings.ts";
import { type PaymentWriter, settlePayment } from "./settlePayment.ts";

/** A cart is recorded once. The same record again is answered with its payment; another is refused. */
export function createPayment(writer: PaymentWriter, businessId: string, data: Payment): WrittenPayment {
  // A cart's payment can only be recognised by its cartId, which is looked up here before anything
  // is checked or settled.
  const { store } = writer;
  const { cartId, branchId = "" } = data;
  // Without a cartId a repeat cannot be told from a new sale, so each such call records another
  // payment.
  if (!cartId) return recordNewPayment(writer, businessId, data);
  const earlier = recordedCartsOf(store).get(businessId, cartId);
  if (earlier) {
    const payment = shelfOf(store, "payments").get(businessId, earlier.paymentId);
    // Both must hold: the payment is still PAID, and the data is deeply equal to what was sent
    // first. One changed quantity, or a payment that has been voided since, ends in the 409 below.
    if (payment?.status === PAYMENT_STATUS.PAID && isDeepStrictEqual(earlier.sent, data)) return { payment };
    throw new Refusal(409, `This cart has been paid already, as payment ${earlier.paymentId.split("|")[1]}`);
  }
  // Recording comes first. If a check in it throws, the next two lines do not run, so the cart is
  // not marked as paid and can be sent again.
  const written = recordNewPayment(writer, businessId, data);
  // Keeps the data as it came in, before payer and ids are filled in, because a repeat is compared
  // in that same form.
  recordedCartsOf(store).put(businessId, cartId, { sent: data, paymentId: written.payment.paymentId });
  dropSavedCart(store, businessId, branchId, cartId);
  return written;
}

/**
 * Takes knownPaymentIds out of the data, so that they serve the check below but are not stored
 * with the payment.
 */
function recordNewPayment(
  writer: PaymentWriter,
  businessId: string,
  { knownPaymentIds = [], ...data }: Payment,
): WrittenPayment {
  const { store, now } = writer;
  const stayed = findStayed(store, businessId, data.customerId);
  // The fields of toPayer come last and so replace the payer that was sent. When findStayed finds
  // nobody, the data stays as it is.
  const sale = { ...data, ...(stayed && toPayer(stayed)) };
  // These checks run before settlePayment and save, so a sale they refuse leaves no payment
  // behind.
  requireSellableItems(writer, businessId, sale);
  requireKnownPayments(store, businessId, sale, knownPaymentIds);
  requireOpenDeposits(store, businessId, sale);
  let number = now;
  // Two payments of one moment would share an id. If now is 1000 and both 1000 and 1001 are taken,
  // the number becomes 1002, while actualCreatedAt stays 1000.
  while (shelfOf(store, "payments").get(businessId, `${businessId}|${number}`) !== undefined) number += 1;
  const paymentId = `${businessId}|${number}`;
  // The ids follow the spread and override any that were sent. createdAt may be given by the
  // caller, as for a sale entered later; actualCreatedAt is the moment of recording.
  const payment = {
    ...sale,
    version: PAYMENT_RECORD_VERSION.V5_1,
    paymentId,
    businessId,
    createdAt: data.createdAt ?? now,
    actualCreatedAt: now,
  };
  return settleNew(writer, payment);
}

/**
 * Shared by new payments and accepted deposits. Both pass undefined as the state before, so the
 * payment is settled in full and not as a difference from an earlier one.
 */
function settleNew(writer: PaymentWriter, payment: Payment): WrittenPayment {
  const { store, now } = writer;
  const { changes, customer, customerCredits } = settlePayment(writer, undefined, payment);
  const clock = { now, timeZone: timeZoneOf(store, payment.businessId ?? "") };
  const customerMembershipSnapshot = customer && describeMembership(customer, clock);
  // The changes of this settlement become the payment's resourceChanges, to which later edits
  // append theirs.
  const recorded = save(writer, { ...payment, resourceChanges: changes, customerMembershipSnapshot });
  return { payment: recorded, customer, customerCredits };
}

/** Nothing is given away for no points, nor sold that the customer could not be given whole. */
function requireSellableItems(
  { store, now }: PaymentWriter,
  businessId: string,
  { items = [], createdAt: soldAt = now }: Payment,
): void {
  // A sale is judged by its own date. One entered later with an earlier createdAt may still
  // contain a voucher that has ended in the meantime.
  const clock = { now: soldAt, timeZone: timeZoneOf(store, businessId) };
  for (const item of items) {
    const { name = "-", classification, purposeId, quantity = 1, unitPrice = 0 } = item;
    // Missing points count as 0, so an item redeemed without them is refused, just like one with
    // quantity 0.
    const points = toCents((item.rewardPtsRedemptedPerItem ?? 0) * quantity);
    if (purposeId === ITEM_PURPOSE.REWARD_PTS_REDEEM && points <= 0) {
      throw new Refusal(409, `${name} is redeemed for points, but for none`);
    }
    if (isHandedOut(item) && unitPrice < 0) {
      throw new Refusal(
        409,
        `${name} is not taken back at a price below 0. Void the sale that it comes from`,
      );
    }
    const voucher = classification === CATALOGUE_TYPE.VOUCHER && findVoucherSold(store, businessId, item);
    if (voucher) requireLastDayAhead(voucher, clock);
    const sold = isPackageSold(item) ? findPackageSold(store, businessId, item) : undefined;
    // The checks below concern the contents of a package, so an item without one, or with one of
    // type "credit", is done here.
    if (sold === undefined || sold.type === "credit") continue;
    if (!sold.items?.length)
      throw new Refusal(409, `${name} cannot be sold, because its contents are missing`);
    // A single top-up among the items is enough to refuse the package.
    if (sold.items.some(({ type }) => type === CATALOGUE_TYPE.TOPUP)) {
      throw new Refusal(409, `${name} holds credit beside its items. Take it out of the package first`);
    }
  }
}

/** The last day itself still counts. */
function requireLastDayAhead({ name, hasExpiryDate, validity }: Voucher, clock: BusinessClock): void {
  // Only an "exact-date" validity has an end that is fixed before the sale. For the others
  // expiredAt stays undefined and nothing is refused.
  const expiredAt = validity?.type === "exact-date" ? validity.fixedEnd : undefined;
  if (!expiredAt || !hasEnded({ hasExpiryDate, expiredAt }, clock)) return;
  // fixedEnd is in seconds and fromAbsolute takes milliseconds. The day is read in the business's
  // time zone, so that the message names the date as it is known there.
  const lastDay = toCalendarDate(fromAbsolute(expiredAt * 1000, clock.timeZone));
  throw new Refusal(409, `${name} was valid until ${lastDay} only`);
}

/**
 * Settles the step from the stored payment to the edited one, then appends the resulting changes
 * to those already recorded.
 */
export function editPayment(writer: PaymentWriter, stored: Payment, data: Payment): WrittenPayment {
  const {
    paymentId,
    businessId,
    branchId,
    bookingId,
    customerId,
    status,
    actualCreatedAt,
    resourceChanges = [],
  } = stored;
  // Spread after the data, these win over whatever an edit sends. That includes fields the stored
  // payment lacks: a payment without a bookingId does not gain one here.
  const kept = { paymentId, businessId, branchId, bookingId, customerId, status, actualCreatedAt };
  // Cash and card make it MIXED; cash twice is still cash, because listMethods names each method
  // once. With no method at all, the mode that was sent stays.
  const [method = data.paymentMode, second] = listMethods(data);
  const edited = { ...data, ...kept, paymentMode: second ? PAYMENT_METHOD.MIXED : method };
  const { changes, customer, customerCredits } = settlePayment(writer, stored, edited);
  const { customerMembershipSnapshot: held } = stored;
  const payment = save(writer, {
    ...edited,
    resourceChanges: [...resourceChanges, ...changes],
    customerMembershipSnapshot: held && customer ? moveMembership(held, changes, customer) : held,
    audit: addEntry(writer, stored, edited),
  });
  return { payment, customer, customerCredits };
}

/** Gives back what the payment took. What the sale had changed stays readable on it. */
export function voidPayment(writer: PaymentWriter, stored: Payment): WrittenPayment {
  // Voiding again returns the payment as it is, so nothing is given back twice.
  if (stored.status === PAYMENT_STATUS.CANCELLED) return { payment: stored };
  requireUnused(writer.store, stored);
  const voided = { ...stored, status: PAYMENT_STATUS.CANCELLED };
  // The changes of this settlement are not taken over: the stored resourceChanges remain those of
  // the sale.
  const { customer, customerCredits } = settlePayment(writer, stored, voided);
  const payment = save(writer, { ...voided, audit: addEntry(writer, stored, voided) });
  return { payment, customer, customerCredits };
}

export function deletePayment({ store }: PaymentWriter, stored: Payment): WrittenPayment {
  if (stored.status !== PAYMENT_STATUS.CANCELLED) throw new Refusal(409, "A payment has to be voided first");
  linkToBooking(store, stored);
  // Nothing is given back at this point. The status demanded above means that this has happened
  // before the record goes.
  shelfOf(store, "payments").remove(stored.businessId ?? "", stored.paymentId);
  return { payment: stored };
}

/** An accepted deposit counts from now on like one that was paid at the till; a rejected one never did. */
export function decidePayment(writer: PaymentWriter, stored: Payment, isAccepted: boolean): Payment {
  const status = isAccepted ? PAYMENT_STATUS.PAID : PAYMENT_STATUS.FAILED;
  // The audit entry is made from the stored payment, while the old status can still be read.
  const decided = { ...stored, status, audit: addEntry(writer, stored, { ...stored, status }) };
  // A rejected deposit is saved without settlement, so neither the customer's holdings nor
  // resourceChanges are touched.
  return isAccepted ? settleNew(writer, decided).payment : save(writer, decided);
}

function save({ store, now }: PaymentWriter, payment: Payment): Payment {
  linkToBooking(store, payment);
  // paymentModes is worked out anew at each save and replaces whatever the payment carried, so it
  // follows the lines.
  const recorded = { ...payment, paymentModes: listMethods(payment), updatedAt: now };
  return shelfOf(store, "payments").put(
    payment.businessId ?? "",
    payment.paymentId,
    recorded,
    payment.createdAt,
  );
}

/** Each once. A payment without lines has only its mode; what came off the bill was paid another time. */
function listMethods({ payments = [], paymentMode }: Payment): string[] {
  // A payment whose lines are all DEPOSIT or PREVIOUS counts as one without lines and falls back
  // to its mode.
  const lines = payments.filter(({ type }) => type !== "DEPOSIT" && type !== "PREVIOUS");
  const methods = lines.length > 0 ? lines.map(({ paymentMethod }) => paymentMethod) : [paymentMode];
  // Missing and empty methods drop out, and the order of first use stays.
  return [...new Set(methods.flatMap((method) => method || []))];
}

/**
 * Only these attributes are compared. An edit of the items alone still adds an entry, but one with
 * an empty list of changes.
 */
const AUDITED = [
  "createdAt",
  "note",
  "privateNote",
  "termsNConditions",
  "paymentMode",
  "rewardProgramId",
  "status",
] as const;

function addEntry({ userId, now }: PaymentWriter, before: Payment, after: Payment): PaymentAuditEntry[] {
  // "MIXED" before and after would hide that cash became card.
  const read = (payment: Payment, attr: (typeof AUDITED)[number]) =>
    (attr === "paymentMode" ? listMethods(payment).join(", ") : payment[attr]) || undefined;
  // Since read turns empty values into undefined, a note that goes from missing to "" is no
  // change.
  const changes = AUDITED.filter((attr) => read(before, attr) !== read(after, attr));
  return [
    ...(before.audit ?? []),
    {
      updatedAt: now,
      updatedBy: userId,
      changes: changes.map((attr) => ({ attr, old: read(before, attr), new: read(after, attr) })),
    },
  ];
}
