// What is stored of an edited payment: joined with what others have changed, with its earners and the credit it draws.
import { PAYMENT_METHOD } from "../../../../contracts/payments.ts";
import { MAIN_CREDIT_ID } from "../../../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment, PaymentItem, SubPayment } from "../../../../contracts/records/Payment.ts";
import { sumMoney, toMoney } from "../../../checkout/records/cart/money.ts";
import {
  buildMemberNameList,
  constructFinalMemberIds,
  type MemberLookup,
} from "../../../checkout/records/commission/constructFinalMemberIds.ts";
import {
  autoAllocateCreditSources,
  listCreditSources,
} from "../../../checkout/records/payment/creditSources.ts";
import { creditSelectionsToSubPayments } from "../../../checkout/records/payment/paymentLines.ts";
import { type JoinRules, joinAsOneValue, joinEdit, pickLike } from "../../../core/services/recordChanges.ts";

export const PAYMENT_JOINS: JoinRules<Omit<Payment, "createdAt">> = {
  items: joinItems,
  members: { idOf: ({ userId }) => userId },
};

/** An edit adds and removes no item, and the same one may be there twice, so they go by their place. */
function joinItems(before: PaymentItem[] = [], stored: PaymentItem[] = [], typed: PaymentItem[] = []) {
  const joinItem = (item: PaymentItem, at: number): PaymentItem => {
    const edit = joinEdit<PaymentItem>(before[at] ?? {}, item, { commission: joinAsOneValue });
    const changes = edit(stored[at] ?? {});
    // A commission belongs to the value that it was worked out from.
    return { ...stored[at], ...changes, ...(changes.commission && pickLike(item, COMMISSION_VALUE)) };
  };
  return typed.map(joinItem);
}

const COMMISSION_VALUE = {
  itemValueForCommsCalc: undefined,
  isOverwrittingItemValueForCommsCalc: undefined,
} satisfies Partial<Record<keyof PaymentItem, undefined>>;

/** Whoever earns by an item is one of the payment's members. */
export function withEarningMembers(
  changes: Partial<Payment>,
  stored: Payment,
  getMemberById: MemberLookup,
): Partial<Payment> {
  if (!changes.items && !changes.memberIds) return changes;
  const { items, memberIds = [] } = { ...stored, ...changes };
  const serving = memberIds.map((userId) => ({ userId }));
  const ids = constructFinalMemberIds(items, serving);
  const known = [...(changes.members ?? []), ...(stored.members ?? [])];
  return { ...changes, memberIds: ids, members: buildMemberNameList(ids, getMemberById, known) };
}

/**
 * Lines that have become credit are paid out of all that the customer holds, as at the till, also by packages. If that
 * is too little, they stay as typed, and the service says so.
 */
export function withCreditSources(
  changes: Partial<Payment>,
  { payments: earlier = [] }: Payment,
  holder: Customer | undefined,
  timeZone: string,
): Partial<Payment> {
  const { payments = [] } = changes;
  const isAdded = (line: SubPayment) =>
    isByCredit(line) &&
    (line.total ?? 0) > 0 &&
    !earlier.some((known) => known.id === line.id && isByCredit(known));
  const added = payments.filter(isAdded);
  const kept = payments.filter((line) => !isAdded(line));
  // What the payment has drawn so far goes back, but for what its other lines still draw.
  const sources = listCreditSources(holder, timeZone).map((source) => {
    const drawn = sumDrawn(earlier, source.creditId) - sumDrawn(kept, source.creditId);
    return { ...source, available: toMoney(source.available + drawn) };
  });
  const due = sumLines(added);
  const lines = creditSelectionsToSubPayments(autoAllocateCreditSources(sources, due));
  if (due === 0 || sumLines(lines) < due) return changes;
  const [first] = added;
  return {
    ...changes,
    payments: payments.flatMap((line) => (line === first ? lines : isAdded(line) ? [] : line)),
  };
}

export const isByCredit = ({ paymentMethod }: SubPayment): boolean =>
  paymentMethod === PAYMENT_METHOD.PROFILE_CREDIT;

export const isByRedemption = ({ paymentMethod }: SubPayment): boolean =>
  paymentMethod === PAYMENT_METHOD.REDEMPTION;

const sumLines = (lines: readonly SubPayment[]) => sumMoney(lines, ({ total }) => total);

const sumDrawn = (lines: readonly SubPayment[], creditId: string): number =>
  sumLines(lines.filter((line) => isByCredit(line) && (line.redeemCreditId ?? MAIN_CREDIT_ID) === creditId));
