// Who may open, change and record which payment.
import { CATALOGUE_TYPE } from "../../contracts/catalogue.ts";
import { ITEM_PURPOSE, PAYMENT_METHOD, PAYMENT_PURPOSE } from "../../contracts/payments.ts";
import { PERMISSION_LEVEL } from "../../contracts/permissions.ts";
import type { Booking } from "../../contracts/records/Booking.ts";
import type { Member } from "../../contracts/records/Member.ts";
import type { Payment } from "../../contracts/records/Payment.ts";
import { isAdmin } from "../../rules/administrators.ts";
import { requireOnBooking } from "../bookings/bookingRights.ts";
import type { Caller } from "../Caller.ts";
import { toCents } from "../money.ts";
import type { RecordStore } from "../RecordStore.ts";
import { Refusal } from "../Refusal.ts";
import { levelInBranch, worksIn } from "../services/branchRights.ts";
import { findBusinessId, found } from "../services/found.ts";
import { levelOf, requireLevel, requireMember } from "../services/rights.ts";
import { shelfOf } from "../shelfOf.ts";

/** Refuses a payment on which the caller does not have this level. */
export function findPayment(
  store: RecordStore,
  caller: Caller,
  paymentId: string,
  level: PERMISSION_LEVEL,
): Payment {
  const { payment, hasLevel } = findSale(store, caller, paymentId, level);
  if (!hasLevel) throw new Refusal(403, NO_RIGHT);
  return payment;
}

/**
 * Whoever may sell at a payment's branch gets it without the level, too: for its receipt and the customer's signature.
 * A member's own ones are open in every branch.
 */
export function findSale(store: RecordStore, caller: Caller, paymentId: string, level: PERMISSION_LEVEL) {
  const businessId = findBusinessId(store, paymentId);
  const member = requireMember(caller, businessId);
  const payment = found(shelfOf(store, "payments").get(businessId, paymentId));
  const { branchId, memberIds } = payment;
  const isOwn = memberIds?.includes(member.userId) && levelOf(member, "payment_self") >= level;
  const hasLevel = isOwn || levelInBranch(store, member, "payment", branchId) >= level;
  if (!hasLevel && !maySell(store, member, branchId)) throw new Refusal(403, NO_RIGHT);
  return { payment, hasLevel };
}

const NO_RIGHT = "You do not have the right to do this";

export const maySell = (store: RecordStore, member: Member, branchId?: string) =>
  isAdmin(member, branchId) || (member.permissions?.pos === true && worksIn(store, member, branchId));

/** Sales are for those at the branch's till. Whoever books may take a deposit for a booking that is open to them. */
export function requireToRecord(store: RecordStore, member: Member, payment: Payment): void {
  const { businessId = "", branchId, bookingId = "" } = payment;
  if (branchId && !shelfOf(store, "branches").get(businessId, branchId)) {
    throw new Refusal(
      409,
      "This branch has been deleted, and no list would show the payment. Change the branch",
    );
  }
  const booking = shelfOf(store, "bookings").get(businessId, bookingId);
  if (payment.purpose === PAYMENT_PURPOSE.DEPOSIT) requireSoundDeposit(payment, booking);
  if (maySell(store, member, branchId)) return;
  if (!booking || !isOnlyDeposit(payment, booking))
    throw new Refusal(403, "You may only take deposits for bookings");
  requireOnBooking(member, booking, PERMISSION_LEVEL.VIEW);
  if (member.permissions?.pos) return;
  requireLevel(member, ["payment", "booking_all", "booking_self"], PERMISSION_LEVEL.EDIT, booking.branchId);
}

/** It is money received, in the books of the branch that is booked. */
function requireSoundDeposit({ branchId, items = [], ...payment }: Payment, booking?: Booking): void {
  if (booking?.branchId !== undefined && booking.branchId !== branchId) {
    throw new Refusal(403, "A deposit belongs to the branch of its booking");
  }
  const {
    totalPayableAmount,
    totalNetAmount,
    totalExcludingTax,
    totalIncludingTax = 0,
    rounding = 0,
  } = payment;
  const totals = [totalPayableAmount, totalNetAmount, totalExcludingTax, totalIncludingTax + rounding];
  const prices = items.map(({ unitPrice }) => unitPrice);
  if ([...totals, ...prices].some((amount = 0) => amount < 0)) {
    throw new Refusal(400, "A deposit cannot be below 0");
  }
}

/** It sells nothing, and takes nothing that the customer holds but what the deposit comes to. */
const isOnlyDeposit = (payment: Payment, { customers = [] }: Booking) =>
  payment.purpose === PAYMENT_PURPOSE.DEPOSIT &&
  (payment.items ?? []).every(
    (item) =>
      item.purposeId === ITEM_PURPOSE.DEPOSIT &&
      item.classification === CATALOGUE_TYPE.DEPOSIT &&
      !item.isAutoAddedComplimentaryItem,
  ) &&
  [payment.previousPayments, payment.billWideDiscounts].every((list) => !list?.length) &&
  (!payment.payments?.length ||
    (isPaidByCustomer(payment) && customers.some(({ customerId }) => customerId === payment.customerId)));

const STORED_MONEY: readonly unknown[] = [PAYMENT_METHOD.PROFILE_BALANCE, PAYMENT_METHOD.PROFILE_CREDIT];

const isPaidByCustomer = ({ payments = [], totalPayableAmount = 0 }: Payment) =>
  payments.every(({ paymentMethod, total = 0 }) => STORED_MONEY.includes(paymentMethod) && total >= 0) &&
  toCents(payments.reduce((sum, { total = 0 }) => sum + total, 0)) === toCents(totalPayableAmount);
