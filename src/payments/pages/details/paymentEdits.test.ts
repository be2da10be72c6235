import { expect, test } from "vitest";
import type { Payment, PaymentItem } from "../../../../contracts/records/Payment.ts";
import { joinEdit } from "../../../core/services/recordChanges.ts";
import { PAYMENT_JOINS, withEarningMembers } from "./paymentEdits.ts";

const earnedBy = (userId: string, value: number): PaymentItem => ({
  id: "cut",
  itemValueForCommsCalc: value,
  commission: { totalComms: 6, sales: { membersSplitRatio: { [userId]: 1 }, membersComms: { [userId]: 6 } } },
});
const of = (items: PaymentItem[], ...memberIds: string[]): Payment => ({
  paymentId: "1",
  items,
  memberIds,
  members: memberIds.map((userId) => ({ userId, name: userId })),
});

test("two people set who earns by one item each, and both who earn are the payment's members", () => {
  const [hafiz, mei, yan] = [earnedBy("hafiz", 60), earnedBy("mei", 60), earnedBy("yan", 50)];
  // One has taken Hafiz out of the first item, while he came to the second one.
  const stored = of([mei, hafiz], "mei");
  const edit = joinEdit(of([hafiz, hafiz], "hafiz"), of([yan, hafiz], "yan", "hafiz"), PAYMENT_JOINS);
  const saved = { ...stored, ...withEarningMembers(edit(stored), stored, () => null) };
  expect(saved.items).toEqual([yan, hafiz]);
  expect(saved.memberIds?.toSorted()).toEqual(["hafiz", "mei", "yan"]);
  expect(saved.members?.map(({ userId }) => userId)).toEqual(saved.memberIds);
});
