/*
 * Checks how the commission and reward points of a sale's lines follow from a pattern and a
 * programme, often with lines priced at 100 so that a percentage can be read off directly. Small
 * builders fill in a pattern or a line, and a case states just the fields it turns on. Single
 * lines go straight through applyItemCommission, while edits by hand, a change of pattern or a
 * deleted member are applied first and the amounts worked out afterwards. Where discounts on the
 * whole bill matter, cartOf evaluates a complete cart. The last test settles a sale and its return
 * and expects opposite figures.
 */
import { expect, test } from "vitest";
import type { CartItem } from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern, CommissionRule } from "../../../../contracts/records/CommissionPattern.ts";
import type { WorkTypeCommission } from "../../../../contracts/records/ItemCommission.ts";
import type { RewardProgram } from "../../../../contracts/records/RewardProgram.ts";
import { cartOf, discountOf, lineOf, serviceAt } from "../../../testing/saleTestTools.ts";
import { buildCartItem } from "../cart/buildCartItem.ts";
import { recomputeCartItem } from "../cart/recomputeCartItem.ts";
import { applyItemCommission } from "./applyItemCommission.ts";
import { buildMemberNameList, constructFinalMemberIds } from "./constructFinalMemberIds.ts";
import { getRewardPtsCollectedPerItem } from "./rewardPoints.ts";
import { changePattern, dropFormerEarners, editMemberShare } from "./splitCommission.ts";

/**
 * Names no members, yet under version 2 it still gives member a her 10 in the case where b has a
 * rule of her own.
 */
const TEN_PERCENT: CommissionRule = {
  workType: "services",
  itemType: "Service",
  itemIds: ["ALL"],
  commsType: "percentage",
  commsValue: 10,
};
/**
 * A field given as undefined still replaces the default, because spreading copies it. That is how
 * a case gets a rule without commsType. Called without rules, it gives a pattern that matches
 * nothing.
 */
const patternOf = (version: 1 | 2, ...rules: Partial<CommissionRule>[]): CommissionPattern => ({
  patternId: "pattern",
  version,
  conditions: rules.map((rule) => ({ ...TEN_PERCENT, ...rule })),
});
/**
 * The extra fields are spread last, so a commission among them would replace the split rather than
 * add to it.
 */
const sharedBy = (membersSplitRatio: WorkTypeCommission["membersSplitRatio"], fields?: Partial<CartItem>) =>
  lineOf(100, { commission: { services: { membersSplitRatio } }, ...fields });
/**
 * Names one item where the default rule covers ALL. The first two cases swap the two rules and get
 * 20, then 10, so position decides and being specific counts for nothing.
 */
const OWN = { itemIds: ["cut"], commsValue: 20 };
/**
 * Two units at 100 make a base of 200, hence 20 at ten percent once the rule includes redemptions.
 */
const REDEEMED = { purposeId: "package", quantity: 2 } as const;

// Rounding is settled in order of the members: 3.01 halved is 1.505, so a gets 1.51 and b the
// remaining 1.50. With 0.03 among five, 0.006 rounds up to 0.01 until three have been paid and
// nothing is left. Under version 2 the ratios are results in thousandths: 10 and 30 out of 40
// become 250 and 750.
test.each<[string, CartItem, CommissionPattern, WorkTypeCommission]>([
  ["the last rule decides", sharedBy({ a: 1 }), patternOf(1, {}, OWN), { totalComms: 20 }],
  ["however general it is", sharedBy({ a: 1 }), patternOf(1, OWN, {}), { totalComms: 10 }],
  [
    "shares are rounded",
    sharedBy({ a: 1, b: 2, c: null }),
    patternOf(1, {}),
    { membersComms: { a: 3.33, b: 6.67, c: 0 } },
  ],
  [
    "the last one with a share gets what is left",
    sharedBy({ a: 1, b: 1, c: 0 }),
    patternOf(1, { commsType: "amount", commsValue: 3.01 }),
    { totalComms: 3.01, membersComms: { a: 1.51, b: 1.5, c: 0 } },
  ],
  [
    "and nobody owes what the others have got",
    sharedBy({ a: 1, b: 1, c: 1, d: 1, e: 1 }),
    patternOf(1, { commsType: "amount", commsValue: 0.03 }),
    { membersComms: { a: 0.01, b: 0.01, c: 0.01, d: 0, e: 0 } },
  ],
  [
    "ratios of 0 keep the total",
    sharedBy({ a: 0 }),
    patternOf(1, {}),
    { totalComms: 10, membersComms: { a: 0 } },
  ],
  [
    "a tag matches",
    sharedBy({ a: 1 }),
    patternOf(1, { itemType: "Tags", itemIds: ["hair"] }),
    { totalComms: 10 },
  ],
  [
    "all tags are every line with a tag",
    sharedBy({ a: 1 }),
    patternOf(2, { itemType: "Tags", itemIds: ["ALL"] }),
    { totalComms: 10 },
  ],
  [
    "and no line without one",
    sharedBy({ a: 1 }, { tags: [] }),
    patternOf(2, { itemType: "Tags", itemIds: ["ALL"] }),
    { totalComms: 0 },
  ],
  [
    "version 1 reads no type as percent",
    sharedBy({ a: 1 }, { unitPrice: 50 }),
    patternOf(1, { commsType: undefined }),
    { totalComms: 5 },
  ],
  [
    "version 2 reads it as an amount",
    sharedBy({ a: 1 }, { quantity: 3, unitPrice: 50 }),
    patternOf(2, { commsType: undefined }),
    { totalComms: 30 },
  ],
  [
    "each member has her own rule",
    sharedBy({ a: 0, b: 0 }),
    patternOf(2, {}, { memberIds: ["b"], commsValue: 30 }, { memberIds: [], commsValue: 99 }),
    { totalComms: 40, membersComms: { a: 10, b: 30 }, membersSplitRatio: { a: 250, b: 750 } },
  ],
  [
    "nothing is shared evenly",
    sharedBy({ a: 1, b: 1, c: 1 }),
    patternOf(2),
    { membersSplitRatio: { a: 333, b: 333, c: 333 } },
  ],
  ["a redemption earns nothing", sharedBy({ a: 1 }, REDEEMED), patternOf(2, {}), { totalComms: 0 }],
  [
    "unless the rule says so",
    sharedBy({ a: 1 }, REDEEMED),
    patternOf(2, { includesRedemption: true }),
    { totalComms: 20 },
  ],
  ...([1, 2] as const).map((version): [string, CartItem, CommissionPattern, WorkTypeCommission] => [
    `a top-up rule covers credit in version ${version}`,
    sharedBy({ a: 1 }, { id: "TopupCredit", classification: "TopupCredit" }),
    patternOf(version, { itemType: "Topup", itemIds: [] }),
    { totalComms: 10 },
  ]),
])("%s", (_, item, pattern, services) => {
  const { commission } = applyItemCommission(item, pattern);
  // Compares just the fields that a case lists, so a row can check the total, the amounts or the
  // ratios alone.
  expect(commission?.services).toMatchObject(services);
  // A line that came with a services split alone must not gain an entry for sales.
  expect(commission?.sales).toBeUndefined();
});

test("a new line names those who serve, also after they have left, and nobody earns until ticked", () => {
  const input = { ...serviceAt(100), option: { commissionPattern: patternOf(2, {}) } };
  const line = buildCartItem({ input, members: [{ userId: "a" }] });
  // A ratio of null lists the member without ticking her, unlike 0, which counts as ticked.
  expect(line.commission).toMatchObject({ totalComms: 0, services: { membersSplitRatio: { a: null } } });
  // Drops a and c, whose ratios are null, and keeps b with her 0. She also serves, but is named
  // once and in her earlier place.
  expect(
    constructFinalMemberIds([line, sharedBy({ b: 0, c: null })], [{ userId: "d" }, { userId: "b" }]),
  ).toEqual(["b", "d"]);
  // The lookup finds nobody, so the name has to come from the list of known members.
  expect(buildMemberNameList(["gone"], () => null, [{ userId: "gone", name: "Mei" }])).toEqual([
    { userId: "gone", name: "Mei" },
  ]);
});

test("the bill's discounts lower the base by the line's share, and a debt has none", () => {
  const repaid = buildCartItem({ input: { classification: "Topup", topUpValue: 50 } });
  const cart = cartOf({
    items: [lineOf(100), lineOf(100), repaid],
    discount: { type: "percentage", percentage: 10 },
    discountPrograms: [discountOf({ discountOfferAmount: 20 })],
    commissionPattern: { ...patternOf(1, {}), totalBillDiscountIncludedInComm: true },
  });
  // The two lines make a bill of 200, so this one bears half of the 20: 100 - 10 - 10 = 80. Were
  // the repaid 50 counted as well, its share would be 0.4 and the result 82.
  expect(cart.items[0]?.itemValueForCommsCalc).toBe(80);
});

test("whoever has been deleted earns nothing, and the others share as if alone", () => {
  // Both amounts count as typed, so a keeps her 5 and does not take over the 70.
  const typed = { membersComms: { gone: 70, a: 5 }, commsOverwriteMembers: { gone: true, a: true } };
  const getMemberById = (userId: string) =>
    userId === "gone" ? null : { userId, businessId: "b", userEmail: "" };
  for (const [pattern, fields, expected] of [
    [patternOf(1, {}), {}, { totalComms: 10, membersComms: { a: 10 } }],
    [patternOf(2, {}), {}, { totalComms: 10, membersComms: { a: 10 } }],
    [patternOf(2, {}), typed, { totalComms: 5, membersComms: { a: 5 } }],
  ] as const) {
    const services = { membersSplitRatio: { gone: 1, a: 1, left: null }, ...fields };
    // Has to come before the commission is applied: with gone still in the split, a would get 5 of
    // the 10 under version 1.
    const line = dropFormerEarners(lineOf(100, { commission: { services } }), pattern, getMemberById);
    expect(applyItemCommission(line, pattern).commission?.services).toMatchObject(expected);
    expect(constructFinalMemberIds([line])).toEqual(["a"]);
  }
});

test("typed commissions survive a change of quantity, and go with their member", () => {
  const commissionPattern = patternOf(2, {});
  // Leaving out the typed amount turns the edit into a press, which takes the member in or out.
  const edit = (item: CartItem, memberId: string, typed?: number) =>
    editMemberShare({ item, workType: "services", memberId, typed, commissionPattern });
  // At this point c has the 10 of the rule, while a and b hold amounts of their own.
  const typed = edit(edit(edit(lineOf(100), "a", 10), "b", 20), "c");
  // Tripling the quantity lifts c to 10 % of 300, and the typed 10 and 20 stay, which makes 60.
  const line = recomputeCartItem({ ...typed, quantity: 3 }, commissionPattern);
  expect(line.commission).toMatchObject({
    totalComms: 60,
    services: { membersComms: { a: 10, b: 20, c: 30 } },
  });
  // A press on b takes her out together with her typed 20, leaving 10 + 30. The edit returns a new
  // line, so the next step still starts with b in it.
  expect(recomputeCartItem(edit(line, "b"), commissionPattern).commission?.totalComms).toBe(40);

  // Without a pattern c stays in the split at 0, since her 30 came from the rule and was not
  // typed.
  const { commission } = recomputeCartItem(changePattern(line, commissionPattern, null));
  expect(commission).toMatchObject({ totalComms: 30, services: { membersComms: { a: 10, b: 20, c: 0 } } });
});

// Shares at most one thousandth apart become 1 each; others become percent, so 667 is 66.7 and
// rounds to 67.
test.each([
  ["one member", { a: 1000 }, { a: 1 }, { a: 3, b: 3 }],
  ["equal shares", { a: 333, b: 333, c: 333, d: null }, { a: 1, b: 1, c: 1, d: null }, { a: 3, c: 3 }],
  ["other shares", { a: 667, b: 333 }, { a: 67, b: 33 }, { a: 6 }],
])("thousandths of %s become weights under version 1", (_, membersSplitRatio, weights, membersComms) => {
  const commissionPattern = patternOf(1, { commsType: "amount", commsValue: 6 });
  // The former pattern must be passed as version 2, or the thousandths would be kept as weights.
  const item = changePattern(sharedBy(membersSplitRatio), patternOf(2), commissionPattern);
  expect(item.commission?.services?.membersSplitRatio).toEqual(weights);
  // The press adds b with weight 1 in the first row, halving the 6, and removes her in the other
  // two.
  const edited = editMemberShare({ item, workType: "services", memberId: "b", commissionPattern });
  expect(edited.commission?.services?.membersComms).toMatchObject(membersComms);
});

/**
 * Both rules fit a line for "cut" tagged "hair", and the later one wins. The 7 points show up just
 * when the tag is missing.
 */
const collecting = (pointsOnPurchase: number): RewardProgram => ({
  programId: "points",
  conditions: {
    collection: [
      { itemType: "Service", itemIds: ["cut"], pointsOnPurchaseType: "ABSOLUTE", pointsOnPurchase: 7 },
      { itemType: "Tags", itemIds: ["hair"], pointsOnPurchaseType: "PERCENTAGE", pointsOnPurchase },
    ],
  },
});

// Points are for one unit: 5 % of 21 is 1.05, halved for two units 0.525, which rounds to 1. A
// quantity of 0 gives 0 before anything is divided by it.
test.each<[number, CartItem, number | undefined]>([
  [5, lineOf(10.5, { quantity: 2 }), 1],
  // 35 % of 90 is 31.499999999999996 in binary.
  [35, lineOf(90), 32],
  [5, lineOf(10, { quantity: 0 }), 0],
  [5, lineOf(10, { tags: [] }), 7],
  [5, lineOf(100, { purposeId: "package" }), undefined],
  [5, lineOf(100, { isOverwrittingRewardPtsCollectedPerItem: true, rewardPtsCollectedPerItem: 3 }), 3],
])("points at %d percent, case %#", (percent, item, points) => {
  // Keeps undefined, where the line takes no part in collecting, apart from 0, where it collects
  // nothing.
  expect(getRewardPtsCollectedPerItem({ item, rewardProgram: collecting(percent) })).toBe(points);
});

const FIXED: RewardProgram = {
  programId: "points",
  conditions: {
    collection: [
      { itemType: "Service", itemIds: ["cut"], pointsOnPurchaseType: "ABSOLUTE", pointsOnPurchase: 20 },
    ],
  },
};
const typed = (discountAmount: number) => [
  { discountName: "CustomDiscount", discountType: "amount", discountAmount } as const,
];

// 15 % of 599.90 and 5 % of 90 end in a half.
test.each<[string, number, Partial<CartItem>, CommissionPattern, RewardProgram, number]>([
  ["with 20 % off the bill", 128, {}, patternOf(1, { commsType: "amount", commsValue: 5 }), FIXED, 20],
  ["two of them", 90, { quantity: 2 }, patternOf(2, { commsType: "amount" }), collecting(5), 0],
  ["with an amount off", 599.9, { discounts: typed(25.6) }, patternOf(2, {}), FIXED, 15],
  ["for less than was taken off", 20, { discounts: typed(25.6) }, patternOf(1, {}), collecting(5), 0],
])(
  "goods that are taken back undo their sale: %s",
  (_, price, fields, pattern, rewardProgram, percentage) => {
    const settle = (unitPrice: number) => {
      // Weights of 1 and 2 leave thirds to round, which must fall the same way on both sides of
      // zero.
      const line = lineOf(unitPrice, {
        commission: { services: { membersSplitRatio: { a: 1, b: 2 } } },
        ...fields,
      });
      // The line gets its points before the cart is evaluated, and the cart then takes the bill's
      // discount off the commission base.
      const { items, evaluatedCart } = cartOf({
        items: [recomputeCartItem(line, pattern, rewardProgram)],
        discount: { type: "percentage", percentage },
        commissionPattern: { ...pattern, totalBillDiscountIncludedInComm: true },
      });
      const { a = 0, b = 0 } = items[0]?.commission?.services?.membersComms ?? {};
      const { totalPayableAmount, totalDiscountAmount, rewardPtsCollected = 0 } = evaluatedCart;
      return [totalPayableAmount, totalDiscountAmount, rewardPtsCollected, a, b];
    };
    // Subtracting from 0 avoids the -0 that a minus sign would make of 0, which toEqual tells
    // apart from 0.
    expect(settle(-price)).toEqual(settle(price).map((amount) => 0 - Number(amount)));
  },
);
