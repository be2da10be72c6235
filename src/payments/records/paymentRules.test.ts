/*
 * Checks the rules for recorded payments with worked examples: who may see and change them,
 * whether their lines pay the bill, which points and credit they move, how the bill is written
 * out, and how commissions are worked out again. The functions are called directly, with small
 * records made here or with two sales from a shared known day. Rows of a table hold the input and
 * the expected result, so a changed rule shows up as a changed number.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import type { CommissionPattern } from "../../../contracts/records/CommissionPattern.ts";
import type { Payment, PaymentItem, SubPayment } from "../../../contracts/records/Payment.ts";
import { editMemberShare } from "../../checkout/records/commission/splitCommission.ts";
import { listKnownDay } from "../../testing/listKnownDay.ts";
import { isLegacyRecord, listBreakdownLines } from "./breakdownLines.ts";
import { recalculateCommissions, sumPayouts } from "./paymentCommissions.ts";
import {
  findMismatch,
  findPointsRate,
  maySaveSplit,
  withAmount,
  withCashTendered,
  withFraction,
  withMethod,
  withStoredValue,
} from "./paymentLines.ts";
import { computeRewardPointsSummary } from "./paymentRewardPoints.ts";
import { findListRights, findPaymentRights, mayDeleteAll, mayVoidAll } from "./paymentRights.ts";

const { withPoints, withDeposit } = listKnownDay(1_800_000_000);

// The levels rise from 1 for viewing over 2 for editing to 3 for deleting, and each includes those
// below. On a member's own payment the higher of the two rights counts: 1 and 3 give 3, while
// another's payment stays at 1.
test.each([
  [{ payment: 2 }, "view edit", "view edit"],
  [{ payment_self: 1 }, "view", ""],
  [{ payment: 1, payment_self: 3 }, "view edit delete", "view"],
  [null, "", ""],
] as const)("with %o a member's own payment allows '%s', another's '%s'", (permissions, own, others) => {
  const viewer = { userId: "me", permissions, closedBranches: [{ branchId: "far" }] };
  // The first payment lists "me" among its members and the second does not. Both are cancelled, so
  // that the right alone decides whether they may be deleted.
  const payments = [["you", "me"], ["you"]].map(
    (memberIds): Payment => ({ paymentId: "1", status: "CANCELLED", memberIds }),
  );
  const found = payments.map((payment) => {
    const { canView, canEdit, canDelete } = findPaymentRights(viewer, payment);
    return [canView && "view", canEdit && "edit", canDelete && "delete"].filter(Boolean).join(" ");
  });
  expect(found).toEqual([own, others]);
  // All payments have to be editable, so the weaker right, the one on the other member's payment,
  // decides.
  expect(mayVoidAll(viewer, payments)).toBe(others.includes("edit"));
  expect(mayDeleteAll(viewer, payments.slice(0, 1))).toBe(own.includes("delete"));
  // This sale is not cancelled, so even the right to delete does not help.
  expect(mayDeleteAll(viewer, [{ ...withPoints, memberIds: ["me"] }])).toBe(false);
  // In a branch where the member does not work the general right falls away, and this payment does
  // not list the member either.
  const elsewhere: Payment = { paymentId: "2", branchId: "far", memberIds: ["you"] };
  expect(findPaymentRights(viewer, elsewhere).canView).toBe(false);
  // ownUserId is undefined only for those who see all. Without permissions it is still "me", so
  // canView has to be asked as well.
  const { canView, ownUserId } = findListRights(viewer);
  expect([canView, ownUserId === undefined]).toEqual([own !== "", others !== ""]);
});

test("a changed split has to pay the bill, and one that never did may stay", () => {
  const lines = withPoints.payments ?? [];
  const [points, cash = { id: "2" }] = lines;
  // The bill is 112.85. Points of 10 and cash of 1 leave 101.85 open, which is exactly what the
  // card line then pays.
  const short = [points, withAmount(cash, 1)].flatMap((line) => line ?? []);
  const card = { ...withAmount(cash, 101.85), id: "3", paymentMethod: "CARD" };
  expect([lines, short, [...short, card]].map((split) => maySaveSplit(withPoints, split))).toEqual([
    true,
    false,
    true,
  ]);
  // Here the recorded split itself falls short. It may be saved unchanged, or replaced by one that
  // pays the bill, but not by another that falls short.
  const recorded = { ...withPoints, payments: short };
  expect([short, lines, short.slice(1)].map((split) => maySaveSplit(recorded, split))).toEqual([
    true,
    true,
    false,
  ]);
});

test("a cash line gives change while more was tendered than it pays", () => {
  const tendered = withCashTendered({ id: "1", paymentMethod: "CASH", total: 50, price_amount: 50 }, 100);
  // withAmount keeps what was tendered and works the change out anew: 100 against 80 gives 20.
  // Against 120 there is none, so the field is left out rather than negative.
  const lines = [tendered, withAmount(tendered, 80), withAmount(tendered, 120), withMethod(tendered, "CARD")];
  expect(lines.map((line) => [line.price_amount, line.cashTendered, line.cashChange])).toEqual([
    [50, 100, 50],
    [80, 100, 20],
    [120, 100, undefined],
    [50, undefined, undefined],
  ]);
});

test("a line that is paid another way spends no points and draws on no credit", () => {
  const line = {
    id: "1",
    paymentMethod: "REWARD_PTS",
    total: 10,
    rewardPtsRedempted: 100,
    redeemCreditId: "c",
  };
  expect(withMethod(line, "CARD")).toEqual({ id: "1", paymentMethod: "CARD", name: "CARD", total: 10 });
  // Choosing the same method gives the line back untouched: it keeps its points and credit and
  // does not even gain a name.
  expect(withMethod(line, "REWARD_PTS")).toEqual(line);
});

test("an edited line costs points at the sale's own rate, else the programme's, and finds its credit again", () => {
  const program = { programId: "1", redeemableAsCashDiscount: true, pointToCashRate: 20 };
  // The sale with points has its own rate, 10, which wins over the programme's 20. The other has
  // no points line, so the programme decides, and it gives no rate once it stops taking points as
  // cash.
  expect([
    findPointsRate(withPoints, program),
    findPointsRate(withDeposit, program),
    findPointsRate(withDeposit, { ...program, redeemableAsCashDiscount: false }),
  ]).toEqual([10, 20, undefined]);

  const points = {
    id: "1",
    name: "REWARD_PTS",
    paymentMethod: "REWARD_PTS",
    total: 10,
    rewardPtsRedempted: 100,
  };
  // The name differs from the method on purpose: withMethod overwrites it, so it can only come
  // back from the recorded line.
  const credit = { id: "2", name: "RM 500", paymentMethod: "PROFILE_CREDIT", total: 5, redeemCreditId: "c" };
  const sale = { paymentId: "1", payments: [points, credit] };
  for (const line of sale.payments) {
    const byCard = withStoredValue(withMethod(line, "CARD"), sale, 10);
    expect(byCard).toEqual({ id: line.id, name: "CARD", paymentMethod: "CARD", total: line.total });
    // On the way back the points are worked out again, 10 times the rate of 10, while the credit
    // and its name are found by the line's id and method.
    expect(withStoredValue(withMethod(byCard, line.paymentMethod), sale, 10)).toEqual(line);
  }
});

test.each([
  [102.85, undefined],
  [102.86, { expected: 112.85, difference: 0.01 }],
  [100, { expected: 112.85, difference: 2.85 }],
])("points of 10 and cash of %d against a rounded bill", (cash, mismatch) => {
  // The deposit of 30 must not count as paid now. Otherwise 10 and 102.85 would make 142.85
  // instead of the 112.85 that is due.
  const lines: SubPayment[] = [
    { id: "1", paymentMethod: "REWARD_PTS", total: 10 },
    { id: "2", total: cash },
    { id: "3", type: "DEPOSIT", total: 30 },
  ];
  expect(findMismatch(withPoints, lines)).toEqual(mismatch);
});

// Shown without cents the bill is 108001. Lines that reach it pass, and the last one is set to
// 58000.6 so that the exact sum is paid. Lines of 108000 are 1 short, stay as typed and may not be
// saved.
test.each([
  [[50_000, 58_001], [50_000, 58_000.6], true],
  [[50_000, 58_000], [50_000, 58_000], false],
])("in rupiah, lines of %j on a bill of 108000.6", (typed, totals, maySave) => {
  const bill: Payment = { paymentId: "1", totalIncludingTax: 108_000.6 };
  const lines = typed.map((total): SubPayment => ({ id: String(total), total }));
  const split = withFraction(bill, lines, "idr");
  expect(split.map(({ total }) => total)).toEqual(totals);
  expect(maySaveSplit(bill, split)).toBe(maySave);
});

/**
 * Without a version this counts as an old record. The charge is 5% of what the discount leaves:
 * 100 less 10 is 90, and 5% of that is 4.5.
 */
const LEGACY: Payment = {
  paymentId: "1",
  subtotal: 100,
  discount: 10,
  discountAmount: 10,
  otherCharges: [{ percentage: 5, amount: 4.5 }],
  amount: 94.5,
  payments: [{ id: "1", paymentMethod: "CASH", total: 94.5 }],
};

/** With the rates that they were worked out from. */
const FIXED_AMOUNTS: Payment = {
  paymentId: "1",
  version: 5,
  billWideDiscounts: [
    { discountName: "Friends", discountType: "amount", discountRate: 3, discountAmount: 7 },
  ],
  billWideTaxes: [{ taxName: "SST", taxType: "amount", taxRate: 5.25, taxAmount: 13.13 }],
};

// The total stands before rounding: 100 - 5 - 10 + 9.5 + 8.36 is 102.86, and the cash line pays
// 0.01 less. Discounts and taxes of the type "amount" show their stored amount, 7 and not the rate
// of 3, and no percentage in the title.
test.each([
  [
    withPoints,
    "Subtotal 100, CustomDiscount -5, REWARD_PTS -10, Service charge @ 10.00% 9.5, SST @ 8.00% 8.36, Rounding -0.01",
    102.86,
    "CASH 102.85",
  ],
  [
    withDeposit,
    "Subtotal 99.98, Rounding 0.02, PreviousPaidAmount -30",
    69.98,
    "CARD 50, PROFILE_BALANCE 20",
  ],
  [FIXED_AMOUNTS, "Subtotal 0, Friends -7, SST 13.13, Rounding 0", 0, ""],
  [LEGACY, "Subtotal 100, Discount @ 10.00% -10, Charge @ 5.00% 4.5, Rounding 0", 94.5, "CASH 94.5"],
])("the lines of breakdown %#", (payment, ...lines) => {
  // The translation gives back its key, so the titles in the table are keys and do not depend on a
  // language.
  const { bill, total, paid } = listBreakdownLines(
    payment,
    ((key: string) => key) as TFunction,
    ({ paymentMethod = "" }) => paymentMethod,
  );
  const write = (entries: typeof bill) =>
    entries.map(({ title, amount = 0 }) => `${title} ${amount}`).join(", ");
  expect([write(bill), total, write(paid)]).toEqual(lines);
});

test("records before version 5 are the earlier dashboard's", () => {
  const versions = [undefined, 4, 5, 5.1] as const;
  expect(versions.map((version) => isLegacyRecord({ paymentId: "1", version }))).toEqual([
    true,
    true,
    false,
    false,
  ]);
});

const tenPercent = (version: 1 | 2): CommissionPattern => ({
  patternId: "ten",
  version,
  conditions: [
    {
      id: "1",
      workType: "sales",
      itemType: "Service",
      itemIds: ["ALL"],
      memberIds: ["ALL"],
      commsType: "percentage",
      commsValue: 10,
    },
  ],
});

const COLOUR: PaymentItem = {
  id: "colour",
  classification: "Service",
  quantity: 1,
  subtotal: 200,
  commission: { sales: { membersSplitRatio: { a: 1 } } },
};

// Ten percent of the overridden 150 is 15. Version 1 divides it: evenly, or 5 and 10 when 2 is
// typed as the second member's share against 1. Version 2 gives each member the full 15, and a
// typed 4.006 is an amount, rounded to 4.01.
test.each([
  [1, undefined, { a: 7.5, b: 7.5 }],
  [1, 2, { a: 5, b: 10 }],
  [2, undefined, { a: 15, b: 15 }],
  [2, 4.006, { a: 15, b: 4.01 }],
] as const)(
  "under version %d, %s for a second member goes by the overridden value",
  (version, typed, payouts) => {
    const edit = {
      workType: "sales",
      memberId: "b",
      commissionPattern: tenPercent(version),
      totalBillValue: 200,
    } as const;
    const overridden = { ...COLOUR, isOverwrittingItemValueForCommsCalc: true, itemValueForCommsCalc: 150 };
    const item = editMemberShare({ ...edit, item: overridden, typed });
    expect(Object.fromEntries(sumPayouts([item], ["sales", "services"]))).toEqual(payouts);
    expect(sumPayouts([item], ["services"]).size).toBe(0);
    // Editing a member who is already in, with nothing typed, takes that member out, so only "b"
    // is left among the payouts.
    expect([...sumPayouts([editMemberShare({ ...edit, item, memberId: "a" })], ["sales"]).keys()]).toEqual([
      "b",
    ]);
  },
);

/**
 * Two units of 20 points earn 40. The second item has no quantity and counts once, so its 1500 and
 * the 100 paid with points make 1600 spent.
 */
const FACIAL: PaymentItem = { quantity: 2, rewardPtsCollectedPerItem: 20 };
const SPA: PaymentItem = { purposeId: "reward-pts-redemption", rewardPtsRedemptedPerItem: 1500 };

test.each([
  [
    "what its items have stored, less what was taken for points and paid with them",
    { earned: 40, spent: 1600, net: -1560 },
    "ann",
  ],
  ["nothing for a guest", { earned: 0, spent: 0, net: 0 }, undefined],
])("a sale moves %s", (_, points, customerId) => {
  const payments = [{ id: "1", rewardPtsRedempted: 100 }];
  // An item redeemed from a package earns nothing, although it has points stored.
  const redeemed: PaymentItem = { purposeId: "package", rewardPtsCollectedPerItem: 5 };
  const items = [FACIAL, SPA, redeemed];
  expect(computeRewardPointsSummary({ paymentId: "1", customerId, items, payments })).toEqual(points);
});

test("another pattern drops the edit's overrides, and keeps the points of its programme", () => {
  const edited = {
    ...COLOUR,
    isOverwrittingItemValueForCommsCalc: true,
    itemValueForCommsCalc: 150,
    rewardPtsCollectedPerItem: 7,
  };
  // The stored item has no override, so its value is 200 again and the commission 20. Only the 7
  // points come from the edited item, matched by its position.
  expect(
    recalculateCommissions({ paymentId: "1", items: [COLOUR] }, { items: [edited] }, tenPercent(1)),
  ).toMatchObject([
    { itemValueForCommsCalc: 200, commission: { totalComms: 20 }, rewardPtsCollectedPerItem: 7 },
  ]);
});

// Version 1 splits 20 by the ratio 1 to 3, hence 5 and 15. Version 2 keeps the typed 3 and gives
// the other member the full 20. The last column names members who were on the payment but earned
// nothing.
test.each<[string, 1 | 2, string[], Record<string, number>, string[]?]>([
  ["one in another's place has her shares", 1, ["hafiz", "mei"], { hafiz: 5, mei: 15 }],
  ["one in another's place has her typed amount", 2, ["hafiz", "mei"], { hafiz: 3, mei: 20 }],
  ["two in one's place have none", 1, ["hafiz", "yan", "mei"], { kavitha: 5, mei: 15 }],
  ["who only came has none", 2, ["kavitha", "mei", "hafiz"], { kavitha: 3, mei: 20 }],
  ["who only left keeps them", 1, ["mei"], { kavitha: 5, mei: 15 }],
  ["the one who had nothing has hers", 1, ["mei", "hafiz"], { hafiz: 5, mei: 15 }, ["hafiz"]],
  [
    "two who had nothing still have none",
    1,
    ["mei", "hafiz", "yan"],
    { kavitha: 5, mei: 15 },
    ["hafiz", "yan"],
  ],
])("recalculated after a change of members, %s", (_, version, memberIds, payouts, idle = []) => {
  // The null entries matter when Hafiz takes over: his own must be dropped first, or it would
  // replace the share renamed to him.
  const sales = {
    // Hafiz was ticked once, and taken out again.
    membersSplitRatio: { kavitha: 1, mei: 3, hafiz: null },
    membersComms: { kavitha: 3, mei: 1, hafiz: null },
    commsOverwriteMembers: { kavitha: true },
  };
  const payment: Payment = {
    paymentId: "1",
    items: [{ ...COLOUR, commission: { sales } }],
    memberIds: ["kavitha", "mei", ...idle],
    commissionPatternVersion: version,
  };
  const items = recalculateCommissions(payment, { ...payment, memberIds }, tenPercent(version));
  // Zeros are dropped, so it makes no difference whether a member who earns nothing is listed with
  // 0 or not at all.
  const paid = [...sumPayouts(items, ["sales"])].filter(([, amount]) => amount !== 0);
  expect(Object.fromEntries(paid)).toEqual(payouts);
});
