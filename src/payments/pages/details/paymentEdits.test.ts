import { expect, test } from "vitest";
import type { Payment, PaymentItem, SubPayment } from "../../../../contracts/records/Payment.ts";
import { joinEdit } from "../../../core/services/recordChanges.ts";
import { findUnitLeft } from "./findUnitLeft.ts";
import { PAYMENT_JOINS, withCreditSources, withEarningMembers } from "./paymentEdits.ts";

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

test("who still earns stays a member when the members alone are changed", () => {
  const stored = of([earnedBy("kavitha", 60)], "kavitha");
  const { items, paymentId, ...replaced } = of([], "hafiz");
  const saved = withEarningMembers(replaced, stored, () => null);
  expect(saved.memberIds).toEqual(["kavitha", "hafiz"]);
  expect(saved.members?.map(({ name }) => name)).toEqual(["kavitha", "hafiz"]);
  expect(withEarningMembers({ note: "Cash" }, stored, () => null)).toEqual({ note: "Cash" });
});

const line = (id: string, paymentMethod: string, total: number, redeemCreditId?: string): SubPayment => ({
  id,
  paymentMethod,
  total,
  ...(redeemCreditId && { redeemCreditId }),
});
const drawn = (total: number) => line("PROFILE_CREDIT-pack", "PROFILE_CREDIT", total, "pack");

test.each<[string, SubPayment[], SubPayment[], [number, string?][]]>([
  ["a card line", [line("a", "CARD", 70)], [line("a", "PROFILE_CREDIT", 70)], [[50, "pack"], [20]]],
  [
    "two lines beside credit that stays",
    [line("a", "CARD", 10), line("b", "CASH", 20), drawn(30)],
    [line("a", "PROFILE_CREDIT", 10), line("b", "PROFILE_CREDIT", 20), drawn(30)],
    [
      [30, "pack"],
      [30, "pack"],
    ],
  ],
  // Also when the answer to the first save was lost.
  ["a line in place of credit", [drawn(30)], [line("a", "PROFILE_CREDIT", 100)], [[80, "pack"], [20]]],
  ["more than she has", [line("a", "CARD", 71)], [line("a", "PROFILE_CREDIT", 71)], [[71]]],
  ["money that was paid back", [line("a", "CARD", -5)], [line("a", "PROFILE_CREDIT", -5)], [[-5]]],
])("%s that becomes credit is paid out of all that she holds", (_, payments, typed, expected) => {
  const credit = { customerCreditId: "pack", creditBalance: 50, originalCreditBalance: 100 };
  const holder = { customerId: "grace", credit: 20, credits: [credit] };
  const edit = withCreditSources(
    { payments: typed },
    { paymentId: "1", payments },
    holder,
    "Asia/Kuala_Lumpur",
  );
  expect(edit.payments?.map(({ total, redeemCreditId }) => [total, redeemCreditId])).toEqual(
    expected.map(([total, creditId]) => [total, creditId]),
  );
});

test.each<[string, Partial<PaymentItem>, string | undefined]>([
  ["that was charged is", {}, "cut"],
  ["that is another one is not", { id: "colour" }, undefined],
  ["that was bought for later is not", { purposeId: "save-for-later" }, undefined],
])("of a payment, an item %s left in a package that holds a cut", (_, fields, expected) => {
  const items = [{ id: "cut", quantity: 1, totalExcludingTax: 60, ...fields }];
  const redeemed = { id: "cut", quantity: 1, totalExcludingTax: 0, purposeId: "package" } as const;
  const left = { id: "cut", count: 1, ori_count: 5 };
  const holder = { customerId: "grace", credits: [{ customerCreditId: "pack", items: [left] }] };
  const payment = { paymentId: "1", items: [...items, redeemed] };
  expect(findUnitLeft(payment, holder, "Asia/Kuala_Lumpur")?.id).toBe(expected);
});
