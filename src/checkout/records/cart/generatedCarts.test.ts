// What holds for every cart. A failure prints its seed and the smallest cart that shows it.
import * as fc from "fast-check";
import { expect, test } from "vitest";
import { DISCOUNT_CONDITION_TYPE, DISCOUNT_TYPE } from "../../../../contracts/promotions.ts";
import type { CheckoutCart } from "../../../../contracts/records/CheckoutCart.ts";
import {
  cartOf,
  copyVoidedSale,
  discountOf,
  serviceAt,
  sumCents,
  toCents,
  voucherOf,
} from "../../../testing/saleTestTools.ts";
import { createPaymentLine } from "../payment/paymentLines.ts";
import { buildCartItem } from "./buildCartItem.ts";
import { evaluateCart } from "./evaluateCart.ts";
import type { MenuItemInput } from "./MenuItemInput.ts";
import { recomputeCartItem } from "./recomputeCartItem.ts";

const money = fc.integer({ min: 0, max: 60_000 }).map((cents) => cents / 100);
const percent = fc.integer({ min: 0, max: 10_000 }).map((hundredths) => hundredths / 100);
const count = fc.integer({ min: 0, max: 7 });
const valueType = fc.constantFrom("percentage", "amount");
const itemId = fc.constantFrom("cut", "shampoo");
const figure = fc.record({ type: valueType, percentage: percent, value: money });

const input = fc
  .record({ amount: money, discount: percent, discountValue: fc.oneof(fc.constant(0), money), kind: count })
  .map(({ amount, kind, ...off }): MenuItemInput => {
    const inputs: MenuItemInput[] = [
      { classification: "Product", product: { productId: "shampoo", price: { amount }, ...off } },
      {
        classification: "Package",
        orvellaPackage: { packageId: "ten", type: "bundle", price_amount: amount, ...off },
      },
      {
        classification: "Package",
        orvellaPackage: { packageId: "credit", type: "credit", price_amount: amount },
      },
      { classification: "Voucher", voucher: { voucherId: "gift", name: "Gift", type: "bundle" } },
      { classification: "Topup", topUpValue: amount },
      { classification: "TopupCredit", topUpValue: amount },
      { ...serviceAt(amount), option: { packageRedeem: true } },
    ];
    return inputs[kind] ?? serviceAt(amount);
  });

const edit = fc.record(
  { quantity: count, purposeId: fc.constantFrom("reward-pts-redemption", "save-for-later") },
  { requiredKeys: ["quantity"] },
);
const line = fc
  .tuple(
    fc.oneof(
      input,
      money.map((amount) => serviceAt(amount)),
    ),
    fc.option(edit),
  )
  .map(([input, edit]) => {
    const built = buildCartItem({ input });
    return edit ? recomputeCartItem({ ...built, ...edit }) : built;
  });

const offer = fc.record({
  type: fc.constantFrom(...Object.values(DISCOUNT_TYPE)),
  discountConditionType: fc.constantFrom(...Object.values(DISCOUNT_CONDITION_TYPE)),
  discountConditionItem: fc.record({ itemId }),
  discountConditionTag: fc.constant({ tagId: "hair" }),
  discountConditionItemQuantity: fc.integer({ min: 0, max: 2 }),
  discountConditionTotalPrice: money,
  discountOfferValueType: valueType,
  discountOfferPercentage: percent,
  discountOfferAmount: money,
  discountOfferItem: fc.record({ itemId }),
  discountOfferTag: fc.constant({ tagId: "hair" }),
  discountOfferQuantity: count,
});
const lines = fc
  .array(money, { maxLength: 3 })
  .map((amounts) => amounts.map((amount, id) => createPaymentLine(`${id}`, amount)));

const fields = fc.record({
  items: fc.array(line, { maxLength: 6 }),
  discountPrograms: fc.array(fc.oneof(offer.map(discountOf), offer.map(voucherOf)), { maxLength: 4 }),
  discount: figure,
  tax: figure,
  payments: lines,
  paymentsFromLinkedBooking: fc.option(lines),
  commissionPattern: fc.option(
    fc.record({
      patternId: fc.constant("pattern"),
      version: fc.constantFrom(1, 2),
      itemDiscountIncludedInComm: fc.boolean(),
      totalBillDiscountIncludedInComm: fc.boolean(),
    }),
  ),
});
const till = fc.record({
  paymentMethod: fc.constantFrom("CASH", "CARD"),
  posSettings: fc.record({
    roundingSettings: fc.constantFrom("always", "never", "onlyWhenPayByCash"),
    additionalCharges: fc.array(fc.record({ valueType, percentage: percent, amount: money }), {
      maxLength: 3,
    }),
  }),
});

function checkTotals({ evaluatedCart: totals, items, payments }: CheckoutCart): void {
  const [net, discounts, charges, tax, deposits, rounding, payable, paid, unpaid] = [
    toCents(totals.totalNetAmount),
    toCents(totals.totalDiscountAmount),
    toCents(totals.totalChargeAmount),
    toCents(totals.totalTaxAmount),
    toCents(totals.totalPreviousPaidAmount),
    toCents(totals.rounding),
    toCents(totals.totalPayableAmount),
    toCents(totals.totalPaidAmount),
    toCents(totals.totalUnpaidAmount),
  ];
  const unrounded = items.reduce((sum, item) => sum + (item.totalExcludingTax ?? 0), 0);
  expect(Math.abs(unrounded * 100 - net)).toBeLessThan(0.500001);
  expect(toCents(totals.totalExcludingTax)).toBe(net - discounts + charges);
  expect(toCents(totals.totalIncludingTax)).toBe(net - discounts + charges + tax - deposits);
  expect(payable).toBe(net - discounts + charges + tax - deposits + rounding);
  expect([paid, paid + unpaid]).toEqual([sumCents(payments, (row) => row.total), payable]);
  expect(sumCents(totals.billWideDiscounts, (row) => row.discountAmount)).toBe(discounts);
  expect(sumCents(totals.billWideCharges, (row) => row.chargeAmount)).toBe(charges);
  expect(sumCents(totals.billWideTaxes, (row) => row.taxAmount)).toBe(tax);
  expect(discounts).toBeGreaterThanOrEqual(0);
  expect(discounts).toBeLessThanOrEqual(Math.max(net, 0));
  expect(Math.abs(rounding)).toBeLessThanOrEqual(2);
}

test("every total is whole cents, the totals add up, and evaluating or saving again changes nothing", async () => {
  await fc.assert(
    fc.property(fields, till, (given, atTill) => {
      const cart = cartOf(given, atTill);
      checkTotals(cart);
      const saved = JSON.stringify(cart);
      expect(JSON.stringify(evaluateCart(cart, atTill))).toBe(saved);
      expect(JSON.parse(JSON.stringify(evaluateCart(JSON.parse(saved), atTill)))).toEqual(JSON.parse(saved));
    }),
    { numRuns: 3000 },
  );
});

test("the copy of a voided sale costs the same, whatever was taken off the bill and off its lines", async () => {
  const lowering = offer.filter(({ type }) => type !== DISCOUNT_TYPE.ComplimentaryItem);
  const pressed = fc.array(fc.nat(1), { maxLength: 5 });
  await fc.assert(
    fc.property(fields, till, fc.tuple(lowering, lowering), pressed, (given, atTill, offers, presses) => {
      const discountPrograms = presses.map((index) =>
        discountOf({ ...offers[index], discountId: `${index}` }),
      );
      const cart = cartOf({ ...given, discountPrograms, paymentsFromLinkedBooking: null }, atTill);
      const { copy } = copyVoidedSale(cart, atTill);
      expect(copy.evaluatedCart.totalPayableAmount).toBe(cart.evaluatedCart.totalPayableAmount);
    }),
    { numRuns: 2000 },
  );
});
