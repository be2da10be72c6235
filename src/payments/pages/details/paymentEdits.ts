// What becomes of a recorded payment that two people edit.
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import {
  buildMemberNameList,
  constructFinalMemberIds,
  type MemberLookup,
} from "../../../checkout/records/commission/constructFinalMemberIds.ts";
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
  if (!changes.items) return changes;
  const { memberIds = [], members } = { ...stored, ...changes };
  const serving = memberIds.map((userId) => ({ userId }));
  const ids = constructFinalMemberIds(changes.items, serving);
  return { ...changes, memberIds: ids, members: buildMemberNameList(ids, getMemberById, members) };
}
