import i18next from "i18next";
import { expect, test } from "vitest";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { PaymentMethodEntry } from "../../../../contracts/records/PosSettings.ts";
import app from "../../../../public/locales/en/app.json" with { type: "json" };
import { cartOf, lineOf, voucherOf } from "../../../testing/saleTestTools.ts";
import { buildCartItem } from "../cart/buildCartItem.ts";
import { evaluateCart } from "../cart/evaluateCart.ts";
import { recomputeCartItem } from "../cart/recomputeCartItem.ts";
import {
  amountToPercentage,
  countPointsFor,
  suggestCashAmounts,
  suggestRedemptionPoints,
} from "./amountSuggestions.ts";
import { buildPaymentModeAndLines, buildSalePayment, type Sale } from "./buildSalePayment.ts";
import { autoAllocateCreditSources, listCreditSources } from "./creditSources.ts";
import { describePayButton } from "./describePayButton.ts";
import { findSaleObstacle } from "./findSaleObstacle.ts";
import { applyCashTendered, applyCreditSelections, createPaymentLine as paid } from "./paymentLines.ts";
import { dropStoredValue, getAvailablePoints } from "./storedValueUse.ts";

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

const method = (referenceId: string): PaymentMethodEntry => ({
  referenceId,
  name: referenceId,
  type: "system",
});
const hundred = (fields: Partial<CheckoutCart> = {}) => cartOf({ items: [lineOf(100)], ...fields });

test.each([
  [[120], { total: 100, cashTendered: 120, cashChange: 20 }],
  [[30, 50], { total: 80 }],
  [[30, 120], { total: 100, cashTendered: 150, cashChange: 50 }],
  [[120, 0], { total: 100, cashTendered: 120, cashChange: 20 }],
])("cash of %j on a bill of 100 leaves one line", (received, line) => {
  const cart = received.reduce((cart, amount) => evaluateCart(applyCashTendered(cart, amount)), hundred());
  expect(cart.payments).toEqual([paid("CASH", line.total, { type: "PARTIAL", ...line })]);
});

test.each([
  [200, 200, { cashTendered: 200, cashChange: 50 }],
  [100, 60, { cashTendered: 160, cashChange: 10 }],
])("after %d for 100, the bill grows to 150, and %d more are handed over", (first, second, line) => {
  const { payments } = applyCashTendered(hundred(), first);
  const grown = cartOf({ items: [lineOf(100), lineOf(50)], payments });
  expect(applyCashTendered(grown, second).payments).toEqual([
    paid("CASH", 150, { type: "PARTIAL", ...line }),
  ]);
});

test.each([
  ["idr", 12345.45, 12345, { total: 12345.45 }],
  ["idr", 12345.6, 12346, { total: 12345.6 }],
  ["idr", 12345.6, 12345, { total: 12345 }],
  ["myr", 12.35, 12.3, { total: 12.3 }],
])("in %s, %d in the bill and %d in cash", (currency, due, received, line) => {
  const cart = cartOf({ items: [lineOf(due)] }, { posSettings: { roundingSettings: "never" } });
  expect(applyCashTendered(cart, received, currency).payments).toEqual([
    paid("CASH", line.total, { type: "PARTIAL" }),
  ]);
});

const buttonFor = (cart: CheckoutCart, referenceId: string) =>
  describePayButton({ cart, posSettings: {}, currency: "myr" }, method(referenceId));

test("the pay button says what it does, or why it does nothing", () => {
  const covered = cartOf({ items: [lineOf(12.1)], payments: [paid("CARD", 10.05), paid("CASH", 2.05)] });
  expect(buttonFor(covered, "CASH")).toMatchObject({ canPay: true, canPayPart: false, text: "Continue" });
  const overpaid = hundred({ payments: [paid("CARD", 114.05)] });
  expect(buttonFor(overpaid, "CARD")).toMatchObject({
    canPay: false,
    text: "Continue",
    reason: { message: expect.stringContaining("by RM 14.05") },
  });
  const part = hundred({ payments: [paid("CASH", 60, { cashTendered: 70, cashChange: 10 })] });
  expect(buttonFor(part, "CASH").restLine).toEqual(paid("CASH", 100, { type: "PARTIAL" }));
  expect(buttonFor(part, "CARD")).toMatchObject({
    canPay: true,
    text: "Pay remaining balance RM 40.00",
    restLine: { total: 40 },
  });
  const held = { ...part, customer: { customerId: "lina" } };
  expect(buttonFor(held, "PROFILE_CREDIT")).toMatchObject({ canPay: false, reason: { kind: "credit" } });
  const withProgram = { ...held, rewardProgram: { programId: "points", redeemableAsCashDiscount: true } };
  expect(buttonFor(withProgram, "REWARD_PTS")).toMatchObject({ canPay: true, restLine: undefined });
});

const credit = (customerCreditId: string, creditBalance: number, days: number) => ({
  customerCreditId,
  creditBalance,
  originalCreditBalance: 100,
  hasExpiryDate: true,
  expiredAt: Date.now() / 1000 + days * 86_400,
});
const bundle = (customerCreditId: string) => ({
  customerCreditId,
  items: [{ id: "cut", count: 2, ori_count: 5 }],
});
const customer: Customer = {
  customerId: "lina",
  credit: 20,
  rewardPts: 300,
  credits: [
    credit("late", 100, 9),
    credit("over", 50, -1),
    credit("soon", 30, 1),
    bundle("one"),
    bundle("two"),
    { customerCreditId: "colours", items: [{ id: "colour", variantId: "short", count: 1, ori_count: 1 }] },
  ],
  vouchers: [voucherOf({}).voucher ?? []].flat(),
};

test.each([
  [60, { soon: 30, late: 30 }],
  [200, { soon: 30, late: 100, main: 20 }],
])("credit for %d due is taken from what expires first", (due, taken) => {
  const selections = autoAllocateCreditSources(listCreditSources(customer, "Asia/Kuala_Lumpur"), due);
  expect(selections.map(({ creditId, amount }) => [creditId, amount])).toEqual(Object.entries(taken));
});

test("credit for the rest of a part-paid bill becomes lines, in place of earlier credit", () => {
  const whole = [{ creditId: "late", amount: 100 }];
  expect(applyCreditSelections(hundred(), whole)).toMatchObject({ payments: [], creditSelections: whole });
  const part = evaluateCart(
    applyCreditSelections(hundred({ payments: [paid("CARD", 70)] }), [{ creditId: "main", amount: 20 }]),
  );
  expect(applyCreditSelections(part, [{ creditId: "soon", amount: 30 }]).payments).toMatchObject([
    { id: "CARD" },
    { id: "PROFILE_CREDIT-soon", redeemCreditId: "soon", total: 30 },
  ]);
});

const MALL_VOUCHER = { referenceId: "MALL_VOUCHER", name: "Mall voucher", type: "custom" } as const;
const WITH_MALL_VOUCHERS = { customPaymentMethods: [MALL_VOUCHER] };
const FULL = { paymentSubmissionMode: "pay-full" } as const;
const OWE = { paymentSubmissionMode: "owe-the-rest" } as const;
const creditSelections = [
  { creditId: "main", amount: 20 },
  { creditId: "late", amount: 80 },
];

test.each<[Sale, string, object[]]>([
  [{ ...FULL, cart: hundred(), selectedPaymentMethod: "CARD" }, "CARD", [paid("CARD", 100)]],
  [{ ...FULL, cart: hundred() }, "OTHER", [paid("OTHER", 100)]],
  [
    { ...FULL, cart: hundred(), selectedPaymentMethod: "MALL_VOUCHER", posSettings: WITH_MALL_VOUCHERS },
    "MALL_VOUCHER",
    [paid("MALL_VOUCHER", 100, { name: "Mall voucher" })],
  ],
  [
    { ...FULL, cart: hundred({ creditSelections }), selectedPaymentMethod: "PROFILE_CREDIT" },
    "MIXED",
    [
      paid("PROFILE_CREDIT", 20, { id: "PROFILE_CREDIT-main" }),
      paid("PROFILE_CREDIT", 80, { id: "PROFILE_CREDIT-late", redeemCreditId: "late" }),
    ],
  ],
  [
    { ...OWE, cart: hundred({ payments: [paid("CASH", 60)] }) },
    "MIXED",
    [paid("CASH", 60), paid("PROFILE_BALANCE", 40)],
  ],
])("mode and lines of a record, case %#", (sale, paymentMode, payments) => {
  expect(buildPaymentModeAndLines(sale)).toEqual({ paymentMode, payments });
});

const CREDIT = { packageId: "credit", type: "credit" } as const;

test("the record says what a package holds, and carries nothing that is only for the screen", () => {
  const cart = cartOf({
    items: [lineOf(100, { orvellaPackage: CREDIT, service: { serviceId: "cut" } })],
    servingMembers: [{ userId: "gone" }],
  });
  const record = buildSalePayment({
    ...FULL,
    cart,
    business: { businessId: "b", name: "B" },
    branchId: "x",
    getMemberById: () => null,
  });
  expect(record).toMatchObject({
    paymentId: "create",
    cartId: cart.cartId,
    currency: "myr",
    memberIds: ["gone"],
    items: [{ orvellaPackage: CREDIT }],
  });
  expect(JSON.stringify(record)).not.toMatch(
    /"(service|tags|commissionSplitType|totalUnpaidAmount|totalPaidAmount)"/,
  );
});

test("a pass, or a service for later, pays for the visit at whose checkout it is bought only beside a service, or with its deposit", () => {
  const pass = lineOf(100, { classification: "Package" });
  const later = lineOf(100, { purposeId: "save-for-later" });
  const linkedBooking = { bookingId: "visit", cart: { items: [{ id: "cut" }] } };
  const bookingOf = (fields: Partial<CheckoutCart>) => {
    const cart = cartOf({ linkedBooking, ...fields });
    const place = { business: { businessId: "b", name: "B" }, branchId: "x", getMemberById: () => null };
    return buildSalePayment({ ...FULL, ...place, cart }).bookingId;
  };
  const topUp = lineOf(50, { classification: "TopupCredit" });
  const socks = lineOf(25, { classification: "Product" });
  expect([
    bookingOf({ items: [pass, topUp] }),
    bookingOf({ items: [pass, socks] }),
    bookingOf({ items: [later, socks] }),
    bookingOf({ items: [socks] }),
    bookingOf({ items: [pass, lineOf(0, { purposeId: "package" })] }),
    bookingOf({ items: [pass], paymentsFromLinkedBooking: [paid("CARD", 30)] }),
    bookingOf({ items: [pass], linkedBooking: { bookingId: "visit" } }),
  ]).toEqual([undefined, undefined, undefined, "visit", "visit", "visit", "visit"]);
});

const redeemed = (quantity: number, redeemPackageId?: string) =>
  lineOf(50, { purposeId: "package", quantity, redeemPackageId });
const forPoints = (rewardPtsRedemptedPerItem: number) =>
  lineOf(50, {
    purposeId: "reward-pts-redemption",
    isOverwrittingRewardPtsRedemptedPerItem: true,
    rewardPtsRedemptedPerItem,
  });
const unpriced = (priceStrategy: "custom" | "varied", fields: Partial<CartItem> = {}) => {
  const service = { serviceId: "styling", name: "Styling", priceStrategy };
  return recomputeCartItem({
    ...buildCartItem({ input: { classification: "Service", service } }),
    ...fields,
  });
};
const giftUntil = (day: string) => {
  const validity = { type: "exact-date", fixedEnd: Date.parse(`${day}T00:00+08:00`) / 1000 } as const;
  const voucher = { voucherId: "gift", name: "Gift", type: "whole-bill-discount", validity } as const;
  return lineOf(10, { classification: "Voucher", voucher });
};
const TOP_UP = { type: "Topup" as const, id: "", count: 1, unit_p_amount: 100 };
const rewardProgram = { programId: "points", redeemableAsCashDiscount: true };
const DEPOSIT_OVER_BILL = {
  items: [lineOf(20)],
  paymentsFromLinkedBooking: [paid("CARD", 50)],
  rewardProgram,
};
const points = (amount: number) => paid("REWARD_PTS", amount, { rewardPtsRedempted: amount * 10 });

test.each<[string, Partial<CheckoutCart>, string, RegExp | undefined]>([
  ["by card", {}, "CARD", undefined],
  ["that is empty", { items: [] }, "CARD", /empty/],
  ["in cash that was not counted", {}, "CASH", /100.00 is still due/],
  ["of nothing, in cash", { items: [lineOf(0)] }, "CASH", undefined],
  ["by credit that was not picked", {}, "PROFILE_CREDIT", /still due/],
  [
    "by too few points",
    { items: [lineOf(25)], payments: [points(20)], rewardProgram },
    "REWARD_PTS",
    /5.00 is still due/,
  ],
  [
    "by points that the programme does not take",
    { items: [lineOf(20)], payments: [points(20)] },
    "CARD",
    /not available/,
  ],
  ["that owes some of the deposit", DEPOSIT_OVER_BILL, "CASH", undefined],
  ["that owes some of the deposit in points", DEPOSIT_OVER_BILL, "REWARD_PTS", /not available/],
  ["that owes some of the deposit by redemption", DEPOSIT_OVER_BILL, "REDEMPTION", /returned by redemption/],
  [
    "of an item that she holds, by redemption",
    { items: [lineOf(50)] },
    "REDEMPTION",
    /has cut left in a package/,
  ],
  [
    "of it, partly by redemption",
    { items: [lineOf(50)], payments: [paid("REDEMPTION", 30)] },
    "CARD",
    /Redeem it/,
  ],
  ["of it by redemption, after her last unit", { items: [lineOf(50), redeemed(4)] }, "REDEMPTION", undefined],
  [
    "of another item, by redemption",
    { items: [lineOf(50, { id: "perm" }), lineOf(0)] },
    "REDEMPTION",
    undefined,
  ],
  [
    "of one of its variants, where her unit names none",
    { items: [lineOf(50, { variantId: "long" })] },
    "REDEMPTION",
    /Redeem it/,
  ],
  [
    "of another variant than hers",
    { items: [lineOf(50, { id: "colour", variantId: "long" })] },
    "REDEMPTION",
    undefined,
  ],
  ["of nothing, by redemption", { items: [lineOf(0)] }, "REDEMPTION", undefined],
  ["that is overpaid", { payments: [paid("CARD", 100.05)] }, "CARD", /exceed the bill by 0.05/],
  ["of an absurd amount", { items: [lineOf(1e300, { quantity: 1e300 })] }, "CARD", /cannot be right/],
  ["whose sum has failed", { tax: JSON.parse("null") }, "CARD", /not complete/],
  [
    "of a service whose price is open",
    { items: [unpriced("custom", { quantity: 2 })] },
    "CARD",
    /Styling has no/,
  ],
  [
    "of one without a variant",
    { items: [lineOf(9), unpriced("varied")] },
    "CARD",
    /Styling has no price yet/,
  ],
  ["of one for a typed 0", { items: [unpriced("custom", { unitPrice: 0 })] }, "CARD", undefined],
  ["of an item for no points", { items: [forPoints(0)] }, "CARD", /redeemed for points, but costs none/],
  [
    "of a bundle with credit in it",
    { items: [lineOf(90, { orvellaPackage: { packageId: "mixed", type: "bundle", items: [TOP_UP] } })] },
    "CARD",
    /Take the top-up out/,
  ],
  [
    "of a bundle without items",
    { items: [lineOf(90, { orvellaPackage: { packageId: "imported", items: [] } })] },
    "CARD",
    /has no contents/,
  ],
  ["of a voucher on its last day", { items: [giftUntil("2026-06-10")] }, "CARD", undefined],
  ["of a voucher after that day", { items: [giftUntil("2026-06-09")] }, "CARD", /until 2026-06-09 only/],
  [
    "of that voucher, dated back",
    { items: [giftUntil("2026-06-09")], checkoutDate: Date.parse("2026-06-09T23:59+08:00") / 1000 },
    "CARD",
    undefined,
  ],
  ["of credit without items", { items: [lineOf(100, { orvellaPackage: CREDIT })] }, "CARD", undefined],
  ["with a price below 0", { items: [lineOf(110), lineOf(-10)] }, "CARD", undefined],
  [
    "that takes back a package",
    { items: [lineOf(-90, { classification: "Package" })] },
    "CARD",
    /void the sale/,
  ],
  [
    "of a top-up to nobody",
    { customer: undefined, items: [lineOf(5, { classification: "Topup" })] },
    "CARD",
    /Select a customer/,
  ],
  ["of all units", { items: [redeemed(2, "one"), redeemed(2)] }, "CARD", undefined],
  ["of more units", { items: [redeemed(2, "one"), redeemed(3)] }, "CARD", /takes 5, .* only 4/],
  ["of more than one package has", { items: [redeemed(3, "one")] }, "CARD", /takes 3, .* only 2/],
  [
    "with one voucher twice",
    { discountPrograms: [voucherOf({ discountOfferAmount: 5 }), voucherOf({ discountOfferAmount: 5 })] },
    "CARD",
    /takes 2, .* only 1/,
  ],
  [
    "by more credit",
    { creditSelections: [{ creditId: "soon", amount: 100 }] },
    "PROFILE_CREDIT",
    /takes 100, .* only 30/,
  ],
  [
    "by credit that has expired since it was picked",
    { payments: [paid("PROFILE_CREDIT", 50, { redeemCreditId: "over" }), paid("CARD", 50)] },
    "CARD",
    /takes 50, .* only 0/,
  ],
  [
    "of more points",
    { items: [lineOf(20), forPoints(101)], payments: [points(20)], rewardProgram },
    "CARD",
    /takes 301/,
  ],
])("a sale %s", (_, fields, selectedPaymentMethod, message) => {
  const sale = { ...FULL, cart: hundred({ customer, ...fields }), selectedPaymentMethod, posSettings: {} };
  expect(findSaleObstacle(sale)?.message).toEqual(message && expect.stringMatching(message));
  expect(findSaleObstacle({ ...sale, posSettings: null })).toBeDefined();
});

test("redemption waits until it is known what the customer holds, and no other method does", () => {
  const cart = hundred({ customer: { customerId: "hana" } });
  const findMessage = (selectedPaymentMethod: string) =>
    findSaleObstacle({
      ...FULL,
      cart,
      selectedPaymentMethod,
      posSettings: {},
      hasCustomerReadFailed: true,
    })?.message;
  expect(findMessage("REDEMPTION")).toMatch(/could not be read/);
  expect(findMessage("CARD")).toBeUndefined();
});

test("what a customer had redeemed goes with her, and the line being edited does not count against its own points", () => {
  const edited = forPoints(100);
  const cart = cartOf({
    customer,
    items: [redeemed(1), edited],
    discountPrograms: [voucherOf({ discountOfferAmount: 5 })],
    payments: [points(3), paid("PROFILE_BALANCE", 1), paid("CARD", 2)],
  });
  expect([
    getAvailablePoints(cart),
    getAvailablePoints(cart, { exceptCartItemId: edited.cartItemId }),
  ]).toEqual([170, 270]);
  expect(evaluateCart(dropStoredValue(cart))).toMatchObject({
    items: [{ purposeId: undefined }],
    evaluatedCart: { totalPayableAmount: 50, totalPaidAmount: 2 },
  });
});

test.each([
  [45.3, [100, 60, 50, 46, 45.3]],
  [12.3, [100, 50, 20, 15, 12.3]],
  [163.2, [200, 180, 170, 165, 163.2]],
  [250, [300, 260, 250]],
  [100, [100]],
  [0, [100, 50, 20, 10]],
])("for %d due, a customer may hand over %j", (due, amounts) => {
  expect(suggestCashAmounts(due)).toEqual(amounts);
});

test("points are suggested in round numbers, and binary remainders cost none", () => {
  expect(suggestRedemptionPoints(25, 0.1, 1000, false)).toEqual([200, 250, 500, 700, 1000]);
  expect(suggestRedemptionPoints(25, 0.1, 1000, true)).toEqual([10, 25, 50, 62, 100]);
  expect(suggestRedemptionPoints(25, 0.1, 120, false)).toEqual([30, 50, 100, 120]);
  expect(countPointsFor(0.3, 0.1)).toBe(3);
  expect(amountToPercentage(cartOf({}).evaluatedCart, "discount", 30)).toBe(0);
});
