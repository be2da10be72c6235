import i18next from "i18next";
import { expect, test, vi } from "vitest";
import type { Booking } from "../../../../contracts/records/Booking.ts";
import type { CartItem, CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import type { CommissionPattern } from "../../../../contracts/records/CommissionPattern.ts";
import type { Customer } from "../../../../contracts/records/Customer.ts";
import type { Payment } from "../../../../contracts/records/Payment.ts";
import type { PosSettings } from "../../../../contracts/records/PosSettings.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { Discount, Offer } from "../../../../contracts/records/Voucher.ts";
import app from "../../../../public/locales/en/app.json" with { type: "json" };
import { logger } from "../../../core/logging/logger.ts";
import {
  cartOf,
  copyVoidedSale,
  discountOf,
  lineOf,
  payVisit,
  serviceAt,
  voucherOf,
} from "../../../testing/saleTestTools.ts";
import { setOwnDiscount } from "../lineEditing.ts";
import { buildCartItem } from "./buildCartItem.ts";
import { cartFromPayment, cloneCart } from "./cloneCart.ts";
import { applyPosSettingsToCart, createEmptyCart } from "./createEmptyCart.ts";
import { evaluateCart } from "./evaluateCart.ts";
import { fillCartFromBooking, findOtherGuest, letGoOfBooking } from "./fillCartFromBooking.ts";
import type { MenuItemInput } from "./MenuItemInput.ts";
import { recomputeCartItem } from "./recomputeCartItem.ts";
import { renewCartItem } from "./renewCartItem.ts";

await i18next.init({ lng: "en", resources: { en: { app } }, defaultNS: "app" });

const product = (more: object): MenuItemInput => ({
  classification: "Product",
  product: { productId: "p", price: { amount: 100 }, ...more },
});
const topUp = (unit_p_amount: number, count: number) => ({
  type: "Topup" as const,
  id: "",
  unit_p_amount,
  count,
});

test.each<[string, MenuItemInput, Partial<CartItem>]>([
  [
    "a service without a fixed price",
    { classification: "Service", service: { serviceId: "s", priceStrategy: "custom", price: { amount: 9 } } },
    { unitPrice: undefined, totalExcludingTax: 0, discounts: [] },
  ],
  [
    "a variant",
    { ...product({}), option: { variant: { id: "v", name: "Large", price: { amount: 120 } } } },
    { unitPrice: 120, variantId: "v", variantName: "Large" },
  ],
  [
    "both of the catalogue's discounts",
    product({ discount: 20, discountValue: 5 }),
    {
      subtotal: 100,
      totalDiscountAmount: 25,
      totalExcludingTax: 75,
      discounts: [{ discountType: "amount", discountAmount: 25 }],
    },
  ],
  [
    "an amount off",
    product({ discountValue: 5, discountType: "percentage" }),
    { totalExcludingTax: 95, discounts: [{ discountType: "amount" }] },
  ],
  [
    "a variant that costs less than the discount",
    { ...product({ discountValue: 30 }), option: { variant: { id: "v", price: { amount: 20 } } } },
    { totalDiscountAmount: 20, totalExcludingTax: 0 },
  ],
  [
    "a top-up",
    { classification: "Topup", topUpValue: 50 },
    { id: "Topup", name: "BalanceTopUp", purposeId: "top-up", totalExcludingTax: 50 },
  ],
  [
    "a credit package",
    {
      classification: "Package",
      orvellaPackage: {
        packageId: "c",
        type: "credit",
        price_amount: 60,
        items: [topUp(10, 3), topUp(20, 2)],
      },
    },
    { purposeId: "top-up", topUpValue: 70, totalExcludingTax: 60 },
  ],
  [
    "a redemption",
    { ...serviceAt(90), redeemableCreditItem: { id: "cut", count: 1, ori_count: 1, unit_p_amount: 80 } },
    { purposeId: "package", unitPrice: 80, totalExcludingTax: 0, tags: ["hair"] },
  ],
])("the line of %s", (_, input, line) => {
  expect(buildCartItem({ input })).toMatchObject(line);
});

test("an edit rounds price and quantity, an absurd number counts as 0, and a discount is at most the line", () => {
  expect(lineOf(1, { unitPrice: 10.006, quantity: 2.6 })).toMatchObject({ unitPrice: 10.01, quantity: 3 });
  for (const number of [Number.NaN, Number.POSITIVE_INFINITY, undefined]) {
    expect(lineOf(1, { unitPrice: number, quantity: number }).totalExcludingTax).toBe(0);
  }
  for (const discount of [
    { discountType: "amount", discountAmount: 500 },
    { discountType: "percentage", discountRate: 150 },
  ] as const) {
    const discounts = [{ discountName: "CustomDiscount", ...discount }];
    expect(lineOf(88, { discounts })).toMatchObject({ totalDiscountAmount: 88, totalExcludingTax: 0 });
  }
  const built = buildCartItem({ input: product({ discount: 20 }) });
  expect(recomputeCartItem(built)).toMatchObject({ subtotal: built.subtotal, totalExcludingTax: 80 });
});

test("the catalogue's amount comes off each unit, until one is typed for the line", () => {
  const input = product({ price: { amount: 78 }, discountValue: 10 });
  const lose = (line: CartItem) => [line.discounts?.[0]?.discountAmount, line.totalExcludingTax];
  const two = recomputeCartItem({ ...buildCartItem({ input }), quantity: 2 });
  expect(lose(two)).toEqual([20, 136]);
  expect(lose(recomputeCartItem({ ...two, unitPrice: 4 }))).toEqual([8, 0]);
  const typed = { ...two, discounts: setOwnDiscount(two, "amount", 10) };
  expect(lose(recomputeCartItem({ ...typed, quantity: 3 }))).toEqual([10, 224]);

  const both = buildCartItem({
    input: product({ price: { amount: 33.33 }, discount: 33, discountValue: 5 }),
  });
  expect(lose(recomputeCartItem({ ...both, quantity: 10 }))[0]).toBe(159.99);
});

const SETTINGS: PosSettings = {
  defaultTaxRate: 6,
  additionalCharges: [{ id: "service", name: "Service", valueType: "percentage", percentage: 5 }],
};
const BILL: Partial<CheckoutCart> = {
  items: [lineOf(100)],
  discount: { type: "percentage", percentage: 10 },
};

test("discount, charge, tax, deposit and rounding follow each other in this order", () => {
  expect(cartOf(BILL, { posSettings: SETTINGS }).evaluatedCart).toMatchObject({
    totalDiscountAmount: 10,
    totalChargeAmount: 4.5,
    totalTaxAmount: 5.67,
    totalIncludingTax: 100.17,
    totalPayableAmount: 100.15,
    rounding: -0.02,
  });
  const paymentsFromLinkedBooking = [{ id: "deposit", price_amount: 30, quantity: 1 }];
  const { evaluatedCart } = cartOf({ ...BILL, paymentsFromLinkedBooking }, { posSettings: SETTINGS });
  expect(evaluatedCart).toMatchObject({ totalIncludingTax: 70.17, totalPayableAmount: 70.15 });
});

test("a fixed charge waits for the first item, and a return pays it back", () => {
  const posSettings: PosSettings = {
    additionalCharges: [{ id: "bag", name: "Bag", valueType: "amount", amount: 0.2 }],
  };
  const tax = { type: "amount", value: 3 } as const;
  const readPayable = ({ evaluatedCart }: CheckoutCart) => evaluatedCart.totalPayableAmount;
  const sell = (...prices: number[]) =>
    cartOf({ ...createEmptyCart({ posSettings }), tax, items: prices.map((price) => lineOf(price)) });
  expect([sell(), sell(10), sell(-10), sell(10, -4)].map(readPayable)).toEqual([0, 13.2, -13.2, 9.2]);

  const { copy } = copyVoidedSale(sell(-10));
  expect(readPayable(copy)).toBe(-13.2);
  expect(readPayable(evaluateCart({ ...copy, items: [lineOf(10)] }))).toBe(13.2);
});

test.each([
  ["never", "CASH", 100.17],
  ["onlyWhenPayByCash", "CARD", 100.17],
  ["onlyWhenPayByCash", undefined, 100.17],
  ["onlyWhenPayByCash", "CASH", 100.15],
] as const)("rounding %s with %s asks for %d", (roundingSettings, paymentMethod, payable) => {
  const cart = cartOf(BILL, { posSettings: { ...SETTINGS, roundingSettings }, paymentMethod });
  expect(cart.evaluatedCart.totalPayableAmount).toBe(payable);
});

const CUT = { itemId: "cut", itemName: "Cut" };
const free = (discountOfferQuantity: number): Partial<Offer> => ({
  type: "complimentary-item",
  discountOfferItem: CUT,
  discountOfferQuantity,
});
const HALF = { discountOfferValueType: "percentage", discountOfferPercentage: 50 } as const;
const HALF_OF_HAIR: Partial<Offer> = {
  type: "category-discount",
  discountOfferTag: { tagId: "hair" },
  ...HALF,
};

test.each<[string, CartItem[], Partial<Offer>[], number, number?]>([
  ["50 off a bill of 20", [lineOf(20)], [{ discountOfferAmount: 50 }], 0],
  ["10 off a bill below 0", [lineOf(-20)], [{ discountOfferAmount: 10 }], -20],
  ["one free of five", [lineOf(49, { quantity: 5 })], [free(1)], 196],
  ["two free of one", [lineOf(50)], [free(2)], 0, 1],
  ["one free twice, of one", [lineOf(50), lineOf(30, { id: "wash" })], [free(1), free(1)], 30, 1],
  ["three free over two lines", [lineOf(10, { quantity: 2 }), lineOf(20, { quantity: 2 })], [free(3)], 20],
  [
    "half of an item",
    [lineOf(40), lineOf(60)],
    [{ type: "item-discount", discountOfferItem: CUT, ...HALF }],
    80,
  ],
  ["half of the first tagged line", [lineOf(40, { tags: [] }), lineOf(60), lineOf(80)], [HALF_OF_HAIR], 150],
  ["half of each of two tagged lines", [lineOf(60), lineOf(80)], [HALF_OF_HAIR, HALF_OF_HAIR], 70],
  [
    "half of both, and of the first once more",
    [lineOf(60), lineOf(80)],
    [HALF_OF_HAIR, HALF_OF_HAIR, HALF_OF_HAIR],
    40,
  ],
  [
    "50 off an item of 25 beside another",
    [lineOf(25), lineOf(88, { id: "facial" })],
    [{ type: "item-discount", discountOfferItem: CUT, discountOfferAmount: 50 }],
    88,
  ],
  [
    "half of the item that no package pays",
    [lineOf(38, { purposeId: "package" }), lineOf(38)],
    [{ type: "item-discount", discountOfferItem: CUT, ...HALF }],
    19,
  ],
  [
    "one free of what half is off already",
    [lineOf(38), lineOf(50, { id: "wash" })],
    [{ type: "item-discount", discountOfferItem: CUT, ...HALF }, free(1)],
    50,
  ],
  ["a third party's offer", [lineOf(40)], [{ type: "third-party", ...HALF }], 40],
])("%s", (_, items, offers, payable, freeLines = 0) => {
  const cart = evaluateCart(cartOf({ items, discountPrograms: offers.map(voucherOf) }));
  expect([cart.evaluatedCart.totalPayableAmount, cart.items.length - items.length]).toEqual([
    payable,
    freeLines,
  ]);
});

test.each<[Partial<Offer>, string | undefined]>([
  [
    { discountConditionType: "item", discountConditionItem: CUT, discountConditionItemQuantity: 5 },
    undefined,
  ],
  [
    { discountConditionType: "item", discountConditionItem: CUT, discountConditionItemQuantity: 6 },
    "Invalid: Need at least 6 of Cut",
  ],
  [
    { discountConditionType: "item", discountConditionItem: { itemId: "wash", itemName: "Wash" } },
    "Invalid: Need at least 1 of Wash",
  ],
  [
    {
      discountConditionType: "tag",
      discountConditionTag: { tagId: "nails", tagName: "Nails" },
      discountConditionItemQuantity: 0,
    },
    "Invalid: Need at least 1 items tagged with Nails",
  ],
  [{ discountConditionType: "tag", discountConditionItem: CUT }, undefined],
  [{ discountConditionType: "total-price", discountConditionTotalPrice: 50 }, undefined],
  [{ discountConditionType: "total-price" }, "Invalid: Cart total price is less than 0"],
  [
    { discountConditionType: "quantity", discountConditionItemQuantity: 3 },
    "Invalid: Cart doesn't have more then 3 item",
  ],
])("five units in two lines under %j", (condition, message) => {
  const discountPrograms = [
    voucherOf({ discountOfferAmount: 5, ...condition }),
    discountOf({ discountOfferAmount: 1 }),
  ];
  const { evaluatedCart } = cartOf({ items: [lineOf(10, { quantity: 4 }), lineOf(10)], discountPrograms });
  const [voucher] = discountPrograms;
  const said = evaluatedCart.cartErrorMessages?.[voucher?.cartItemId ?? ""];
  expect([said, evaluatedCart.totalDiscountAmount]).toEqual([message, message ? 1 : 6]);
});

test("an offer that finds nothing to lower says so and is not used up, nor is one that has ended", () => {
  const forItem = voucherOf({ type: "item-discount", discountOfferItem: CUT, discountOfferAmount: 5 });
  const ended = voucherOf({ discountOfferAmount: 5 });
  const items = [lineOf(38, { purposeId: "package" }), lineOf(20, { id: "wash" })];
  for (const [entry, message] of [
    [forItem, "No item in the cart that this offer can lower"],
    [{ ...ended, voucher: ended.voucher && { ...ended.voucher, expiredAt: 1 } }, "Voucher expired"],
  ] as const) {
    const { evaluatedCart } = cartOf({ items, discountPrograms: [entry] });
    expect(evaluatedCart.totalPayableAmount).toBe(20);
    expect(evaluatedCart.cartErrorMessages).toEqual({ [entry.cartItemId]: message });
    expect(evaluatedCart.billWideDiscounts).toHaveLength(1);
  }
});

test("a voucher is kept where it takes nothing off the bill, and used where it gives something else", () => {
  const gift = voucherOf({ discountOfferAmount: 15 });
  const again = voucherOf({ discountOfferAmount: 15 });
  const cut = voucherOf({ type: "item-discount", discountOfferItem: CUT, discountOfferAmount: 5 });
  const party = voucherOf({ type: "third-party" });
  const treat = voucherOf({ type: "complimentary-item", discountOfferItem: { itemId: "wash" } });
  for (const [price, discountPrograms, kept] of [
    [0, [gift], [gift]],
    [15, [gift, again, cut], [again, cut]],
    [20, [gift, again], []],
    [0, [party, treat], []],
  ] as const) {
    const { items, evaluatedCart } = cartOf({
      items: [lineOf(price)],
      discountPrograms: [...discountPrograms],
    });
    const { cartErrorMessages = {}, billWideDiscounts } = evaluatedCart;
    expect(Object.keys(cartErrorMessages)).toEqual(kept.map(({ cartItemId }) => cartItemId));
    const used = billWideDiscounts.filter(({ customerVoucherId }) => customerVoucherId).length;
    expect(used + items.length - 1).toBe(discountPrograms.length - kept.length);
  }
});

const repaid = (topUpValue: number) => buildCartItem({ input: { classification: "Topup", topUpValue } });
const creditAt = (topUpValue: number) =>
  buildCartItem({ input: { classification: "TopupCredit", topUpValue } });
const creditPackage: MenuItemInput = {
  classification: "Package",
  orvellaPackage: { packageId: "c", type: "credit", price_amount: 450, items: [topUp(500, 1)] },
};

test.each<[string, Partial<CheckoutCart>, number]>([
  ["a repayment alone", { items: [repaid(95.05)] }, 95.05],
  [
    "a credit package beside a facial",
    { items: [buildCartItem({ input: creditPackage }), lineOf(88)] },
    545.05,
  ],
  ["beside what is paid out for it", { items: [lineOf(88), repaid(-88)] }, 7.05],
  ["beside a facial", { items: [lineOf(88), repaid(50)] }, 145.05],
  [
    "with 10 % off the bill",
    { items: [lineOf(88), repaid(50)], discount: { type: "percentage", percentage: 10 } },
    135.55,
  ],
  [
    "paid out with credit, beside credit that is bought with 10 % off",
    {
      items: [repaid(-100), creditAt(-50), creditAt(100)],
      discount: { type: "percentage", percentage: 10 },
    },
    -60,
  ],
  [
    "with an offer for the facial",
    {
      items: [repaid(50), lineOf(88)],
      discountPrograms: [discountOf({ type: "item-discount", discountOfferItem: CUT, ...HALF })],
    },
    97.5,
  ],
])("stored value bears no tax and no charges: %s", (_, fields, payable) => {
  const bag = { id: "bag", name: "Bag", valueType: "amount", amount: 0 } as const;
  const charged = { ...bag, amount: 0.2 };
  const posSettings = { defaultTaxRate: 8, additionalCharges: [fields.items?.length === 1 ? charged : bag] };
  expect(cartOf(fields, { posSettings }).evaluatedCart.totalPayableAmount).toBe(payable);
});

test("a step that fails is logged and left out, and without it the sum is incomplete until it works again", () => {
  const logged = vi.spyOn(logger, "error").mockReturnValue();
  const commissionPattern = JSON.parse('{ "patternId": "broken", "conditions": [null] }');
  const unpaid = cartOf({ items: [lineOf(10)], commissionPattern }).evaluatedCart;
  expect([unpaid.totalUnpaidAmount, unpaid.isIncomplete]).toEqual([10, undefined]);
  expect(logged).toHaveBeenCalledExactlyOnceWith("Error in handleRecalculateCommissions:", expect.any(Error));
  const untaxed = cartOf({ items: [lineOf(10)], tax: JSON.parse("null") });
  expect(untaxed.evaluatedCart).toMatchObject({ totalNetAmount: 10, isIncomplete: true });
  expect(evaluateCart({ ...untaxed, tax: { type: "amount", value: 1 } }).evaluatedCart).toEqual(
    cartOf({ items: [lineOf(10)], tax: { type: "amount", value: 1 } }).evaluatedCart,
  );
});

test("a reopened sale is new and unpaid, and keeps its booking and deposits", () => {
  const cart = cartOf({
    ...BILL,
    payments: [{ id: "CASH" }],
    creditSelections: [],
    customer: { customerId: "c" },
    linkedBooking: { bookingId: "booked" },
    paymentsFromLinkedBooking: [{ id: "deposit", price_amount: 30, quantity: 1 }],
  });
  const copy = cloneCart(cart);
  const { customer, discount, linkedBooking, paymentsFromLinkedBooking } = cart;
  expect(copy).toMatchObject({
    payments: [],
    customer,
    discount,
    linkedBooking,
    paymentsFromLinkedBooking,
  });
  expect(copy.creditSelections).toBeUndefined();
  expect(copy.cartId).not.toBe(cart.cartId);
  expect(copy.items[0]?.cartItemId).not.toBe(cart.items[0]?.cartItemId);
});

const HALF_FROM_TWO_LINES = {
  discountConditionType: "quantity",
  discountConditionItemQuantity: 2,
  ...HALF,
} as const;

test.each<[string, CartItem[], Partial<Discount>[]]>([
  ["two presses of two free, of one", [lineOf(50), lineOf(30, { id: "wash" })], [free(2), free(2)]],
  [
    "a gift that is not on the bill, and half off from two lines",
    [lineOf(50)],
    [
      { type: "complimentary-item", discountId: "gift", discountOfferItem: { itemId: "wash" } },
      HALF_FROM_TWO_LINES,
    ],
  ],
])("the copy of a voided sale gives again what was free: %s", (_, items, offers) => {
  const cart = cartOf({ items, discountPrograms: offers.map(discountOf) });
  const { copy } = copyVoidedSale(cart);
  const read = ({ items: lines, evaluatedCart }: CheckoutCart) => [
    lines.length,
    evaluatedCart.totalDiscountAmount,
  ];
  expect(read(copy)).toEqual(read(cart));
  expect(copy.discountPrograms).toHaveLength(2);
});

test("the copy of a voided sale keeps an inactive discount, names a deleted one, and leaves out vouchers", () => {
  const [raya, gone] = [
    discountOf({ discountId: "raya", discountOfferAmount: 10 }),
    discountOf({ discountId: "gone", name: "Gone", discountOfferAmount: 5 }),
  ];
  const treat = voucherOf({ type: "complimentary-item", discountOfferItem: { itemId: "wash" } });
  const discountPrograms = [raya, gone, voucherOf({ discountOfferAmount: 20 }), treat];
  const inactive: Discount = {
    discountId: "raya",
    name: "Raya",
    type: "whole-bill-discount",
    status: "inactive",
    discountOfferAmount: 10,
  };
  const { copy, lost } = copyVoidedSale(cartOf({ items: [lineOf(100)], discountPrograms }), {}, [inactive]);
  expect([copy.evaluatedCart.totalPayableAmount, copy.items.length, lost]).toEqual([90, 1, ["Gone"]]);
});

test("a copied payment takes today's tax, charges, commission and points", () => {
  const pattern: CommissionPattern = {
    patternId: "pattern",
    version: 2,
    conditions: [
      { workType: "services", itemType: "Tags", itemIds: ["hair"], commsType: "percentage", commsValue: 10 },
    ],
  };
  const sold = lineOf(100, {
    commission: {
      services: { membersSplitRatio: { a: 1 }, membersComms: { a: 70 }, commsOverwriteMembers: { a: true } },
    },
    rewardPtsCollectedPerItem: 99,
    isOverwrittingRewardPtsCollectedPerItem: true,
  });
  const fresh = createEmptyCart({ posSettings: SETTINGS, commissionPattern: pattern });
  const copy = evaluateCart(cartFromPayment({ paymentId: "old", items: [{ total: 12 }, sold] }, fresh));
  expect(copy).toMatchObject({
    items: [{ totalExcludingTax: 12 }, { commission: { services: { membersComms: { a: 10 } } } }],
    evaluatedCart: { totalChargeAmount: 5.6, totalTaxAmount: 7.06, rewardPtsCollected: 0 },
  });
});

test("a redeemed unit is copied without its package, which has it back only from a voided sale", () => {
  const copyFrom = (status: Payment["status"]) =>
    cartFromPayment({ paymentId: "old", status, items: [{ redeemPackageId: "ten" }] }, createEmptyCart({}));
  expect(copyFrom("PAID").items[0]?.redeemPackageId).toBeUndefined();
  expect(copyFrom("CANCELLED").items[0]?.redeemPackageId).toBe("ten");
});

test("settings fill a sale once, and until it has begun it follows them but for what was changed by hand", () => {
  const later: PosSettings = { ...SETTINGS, defaultTaxRate: 8, defaultNotes: "Thanks", showNote: true };
  const unread = { ...createEmptyCart({}), items: [lineOf(100)] };
  const filled = applyPosSettingsToCart(unread, SETTINGS);
  expect(filled).toMatchObject({ tax: { percentage: 6 }, otherCharges: { service: {} }, displayNote: false });
  expect(applyPosSettingsToCart(filled, later)).toBe(filled);
  const begun = { ...createEmptyCart({ posSettings: {} }), items: [lineOf(100)] };
  expect(applyPosSettingsToCart(begun, later)).toBe(begun);

  const edited = { ...createEmptyCart({ posSettings: later }), note: "" };
  expect(applyPosSettingsToCart(edited, { ...later, defaultTaxRate: 9 })).toMatchObject({
    tax: { percentage: 9 },
    note: "",
    displayNote: true,
  });
  const savedLongAgo = { ...createEmptyCart({ posSettings: SETTINGS }), settingsApplied: undefined };
  expect(applyPosSettingsToCart(savedLongAgo, later)).toMatchObject({ tax: { percentage: 8 } });
});

test("a booking brings its services, staff, customer and the deposits that no paid sale has used", () => {
  const deposit = (paymentId: string, status: "PAID" | "PENDING" = "PAID") =>
    ({ paymentId, status, purpose: "DEPOSIT", totalIncludingTax: 30 }) as const;
  const payments = [
    ...["b|1", "b|2", "b|3"].map((id) => deposit(id)),
    deposit("b|4", "PENDING"),
    { paymentId: "b|5", status: "PAID" as const, previousPayments: [{ id: "b|2" }] },
    { paymentId: "b|6", status: "CANCELLED" as const, previousPayments: [{ id: "b|3" }] },
  ];
  const booking = {
    bookingId: "booked",
    cart: {
      items: [
        { id: "colour", variantId: "long" },
        { id: "colour", variantId: "short", label: "Colour", price: { amount: 65 } },
        { id: "gone", label: "Gone", price: { amount: 15 } },
        // Since it was booked it has got variants.
        { id: "colour", label: "Root colour", price: { amount: 88 } },
        { id: "colour", label: "Colour of her choice", price: { amount: 0 } },
      ],
    },
    staffs: [{ staffId: "left", name: "Has left" }],
    customers: [{ customerId: "c", name: "Lina" }],
  };
  const colour = {
    serviceId: "colour",
    priceStrategy: "varied" as const,
    tags: ["hair"],
    variants: [{ id: "long", price: { amount: 200 } }],
  };
  const getServiceById = (id: string) => (id === "colour" ? colour : null);
  expect(
    evaluateCart(fillCartFromBooking(createEmptyCart({}), { booking, payments }, { getServiceById })),
  ).toMatchObject({
    paymentsFromLinkedBooking: [{ name: "DEPOSIT 1" }, { name: "DEPOSIT 3" }],
    servingMembers: [{ userId: "left", name: "Has left" }],
    customer: { customerId: "c", customerName: "Lina" },
    items: [
      {},
      { name: "Colour", unitPrice: 65, tags: ["hair"] },
      { name: "Gone" },
      { name: "Root colour" },
      { unitPrice: undefined },
    ],
    evaluatedCart: { totalNetAmount: 368, totalPayableAmount: 308 },
  });
});

const paidBy = (customerId: string, quantity = 1): Payment => ({
  ...{ paymentId: `b|${customerId}`, status: "PAID", customerId },
  items: [{ id: "yoga", quantity, classification: "Service" }],
});

test.each<[string, Payment["items"], string[], string]>([
  ["the other friend's part", [{ id: "facial" }], ["Short cut", "Long cut"], "meena"],
  ["the length that is left", [{ id: "cut", variantId: "long" }], ["Facial", "Short cut"], "meena"],
  ["what is left of two", [{ id: "cut", quantity: 2 }, { id: "mask" }], ["Facial"], "meena"],
  ["all, if others were sold", [{ id: "mask" }], ["Facial", "Short cut", "Long cut"], "meena"],
  [
    "all once more",
    [{ id: "facial" }, { id: "cut", quantity: 3 }],
    ["Facial", "Short cut", "Long cut"],
    "anjali",
  ],
])("a visit of two friends of whom one has paid brings %s", (_, items, names, customerId) => {
  const cut = (variantId: string, label: string) => ({ id: "cut", variantId, label });
  const booking: Booking = {
    bookingId: "booked",
    customers: [{ customerId: "anjali" }, { customerId: "meena" }],
    cart: { items: [{ id: "facial", label: "Facial" }, cut("short", "Short cut"), cut("long", "Long cut")] },
    // As it was before links said what they cover.
    payments: [{ id: "b|2" }, { id: "b|1", purpose: "GENERAL" }],
  };
  const sold = items?.map((item) => ({ ...item, classification: "Service" }) as const);
  const paid: Payment = { paymentId: "b|1", status: "PAID", customerId: "anjali", items: sold };
  const voided: Payment = { ...paid, paymentId: "b|2", status: "CANCELLED", items: [{ id: "cut" }] };
  const visit = { booking, payments: [voided, paid] };
  const cart = fillCartFromBooking(createEmptyCart({}), visit, { getServiceById: () => null });
  expect([cart.items.map(({ name }) => name), cart.customer?.customerId]).toEqual([names, customerId]);
  expect(cart.linkedBooking).toBe(booking);
});

test.each<[string, number, Payment[], string]>([
  ["a class that nobody has paid", 1, [], "anjali"],
  ["a class of which the first has paid", 1, [paidBy("anjali")], "meena"],
  ["a class of which the second has paid", 1, [paidBy("meena")], "anjali"],
  ["a class of which one has paid for two", 1, [paidBy("anjali", 2)], "hana"],
  ["a class of which a stranger has paid a place", 1, [paidBy("deepa"), paidBy("meena")], "hana"],
  ["a class that is wholly paid", 1, [paidBy("anjali", 3)], "anjali"],
  ["a massage for three", 3, [paidBy("anjali")], "anjali"],
])("%s is sold to the guest who pays next", (_, slotCount, payments, customerId) => {
  const booking: Booking = {
    bookingId: "class",
    customers: ["anjali", "meena", "hana"].map((id) => ({ customerId: id })),
    cart: { items: [{ id: "yoga", slotCount }] },
  };
  const visit = { booking: payVisit(booking, ...payments), payments };
  const cart = fillCartFromBooking(createEmptyCart({}), visit, { getServiceById: () => null });
  expect([cart.items.length, cart.customer?.customerId]).toEqual([1, customerId]);
  const notice = findOtherGuest({ ...cart, customer: { customerId: "a friend" } });
  expect(notice?.customerId).toBe(customerId);
});

test("where two services are booked for three, the next guest is offered both", () => {
  const booking: Booking = {
    bookingId: "booked",
    customers: ["anjali", "meena", "hana"].map((id) => ({ customerId: id })),
    cart: { items: [{ id: "yoga" }, { id: "facial" }] },
  };
  const visit = { booking: payVisit(booking, paidBy("anjali")), payments: [paidBy("anjali")] };
  const cart = fillCartFromBooking(createEmptyCart({}), visit, {
    getServiceById: (serviceId) => ({ serviceId }),
  });
  expect([cart.customer?.customerId, cart.items.map(({ id }) => id)]).toEqual(["meena", ["yoga", "facial"]]);
});

test.each<[string, Partial<Booking>, Partial<CheckoutCart>, boolean]>([
  ["is empty", {}, { items: [] }, true],
  ["is a friend's, who pays for her", {}, { customer: { customerId: "deepa" } }, true],
  ["has other services for her", {}, { customer: { customerId: "grace" }, items: [lineOf(88)] }, true],
  ["is another customer's", {}, { customer: { customerId: "deepa" }, items: [] }, false],
  ["has the same service for somebody else", {}, { items: [lineOf(68)] }, false],
  [
    "has its service out of somebody else's package",
    {},
    { customer: { customerId: "deepa" }, items: [lineOf(68, { purposeId: "package" })] },
    true,
  ],
  ["has other services for a guest", { customers: [{ name: "Mei" }] }, { items: [lineOf(88)] }, true],
  [
    "has other services for a guest whose friend has a record",
    { customers: [{ name: "Mei" }, { customerId: "grace" }] },
    { items: [lineOf(88)] },
    true,
  ],
  [
    "has other services for a guest who has got a record",
    { customers: [{ name: "Mei", phoneNo: "+60123456789" }] },
    { customer: { customerId: "mei", customerPhoneNo: "+60123456789" }, items: [lineOf(88)] },
    true,
  ],
  [
    "has other services than the guest's for a customer",
    { customers: [{ name: "Mei" }] },
    { customer: { customerId: "deepa" }, items: [lineOf(88)] },
    false,
  ],
  [
    "is anybody's, for a booking of nothing by nobody",
    { customers: [], cart: {} },
    { customer: { customerId: "deepa" }, items: [lineOf(88)] },
    true,
  ],
])("a cart that %s keeps the booking or lets it go", (_, fields, edit, isKept) => {
  const booking: Booking = {
    bookingId: "booked",
    customers: [{ customerId: "grace" }],
    cart: { items: [{ id: "cut", label: "Cut", price: { amount: 68 } }] },
    staffs: [{ staffId: "hafiz" }],
    ...fields,
  };
  const payments = [{ paymentId: "b|1", status: "PAID", purpose: "DEPOSIT", totalIncludingTax: 50 } as const];
  const opened = fillCartFromBooking(
    createEmptyCart({}),
    { booking, payments },
    { getServiceById: () => null },
  );
  const served = [...(opened.servingMembers ?? []), { userId: "priya" }];
  const cart = letGoOfBooking({ ...opened, customer: undefined, servingMembers: served, ...edit });
  expect([cart.linkedBooking, cart.paymentsFromLinkedBooking?.length, cart.servingMembers]).toEqual(
    isKept ? [booking, 1, served] : [null, undefined, [{ userId: "priya" }]],
  );
});

test("a sale names the guest for whom somebody else pays, and no guest who pays", () => {
  const customers = [{ customerId: "deepa", name: "Deepa" }, { phoneNo: "+60123456789" }];
  const linkedBooking = { bookingId: "booked", customers };
  const readName = (customer?: Customer) => findOtherGuest(cartOf({ linkedBooking, customer }))?.name;
  expect(readName({ customerId: "hana", customerPhoneNo: "+60111111111" })).toBe("Deepa");
  expect(readName({ customerId: "new", customerPhoneNo: "+60123456789" })).toBeUndefined();
  expect([readName({ customerId: "deepa" }), readName()]).toEqual([undefined, undefined]);
});

test("a line whose item has no price of its own any more stays as it is, and others follow the catalogue", () => {
  const [held] = cartOf({ items: [lineOf(88)] }).items;
  const renew = (service: Partial<Service>) =>
    renewCartItem(held ?? lineOf(0), createEmptyCart({}), {
      getServiceById: () => ({ serviceId: "cut", name: "Cut", ...service }),
      getProductById: () => null,
      getPackageById: () => null,
    }).unitPrice;
  const variants = [{ id: "long", price: { amount: 60 } }];
  expect(renew({ priceStrategy: "varied", price: { amount: 0 }, variants })).toBe(88);
  expect(renew({ priceStrategy: "custom" })).toBe(88);
  expect(renew({ priceStrategy: "free" })).toBe(0);
  expect(renew({ priceStrategy: "fixed", price: { amount: 108 } })).toBe(108);
});

test("a free service that has got a price costs it, also on a line that was built from the old tile", () => {
  const free: Service = { serviceId: "cut", priceStrategy: "free" };
  const line = buildCartItem({ input: { classification: "Service", service: free } });
  const renewed = renewCartItem(line, createEmptyCart({}), {
    getServiceById: () => serviceAt(88).service,
    getProductById: () => null,
    getPackageById: () => null,
  });
  expect(renewed.totalExcludingTax).toBe(88);
});
