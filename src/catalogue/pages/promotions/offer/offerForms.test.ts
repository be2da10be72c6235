/*
 * Runs discount and voucher forms through their schemas and compares the issues that come back.
 * Each case starts from the default offer, adds the ids, name and percentage that make it
 * complete, and then lays one row of changes on top, so a failure points at that row. The first
 * table holds both schemas to the same answer, and the second covers the minimum quantity, which
 * only the discount schema requires. Nothing is rendered and no state passes between cases.
 */
import { expect, test } from "vitest";
import { DEFAULT_DISCOUNT, DEFAULT_VOUCHER, discountFormSchema, voucherFormSchema } from "./offerForms.ts";

const CUT = { itemId: "cut" };

test("an empty offer names all that is missing at once", () => {
  const { error } = discountFormSchema.safeParse({ ...DEFAULT_DISCOUNT, businessId: "salon", name: "" });
  // The order counts: the plain field rule on the name reports first, then the check across
  // fields. Both come out of a single parse, so an empty name does not hide the missing
  // percentage.
  expect(error?.issues.map(({ path }) => path.join())).toEqual(["name", "discountOfferPercentage"]);
});

// The second entry is the expected message, with undefined for an offer that passes. Several rows
// pair a bad value with a setting that takes its field off the screen: a percentage of 150 is
// accepted once the value type is "amount", because the limit looks only at the figure shown.
test.each<[object, string | undefined]>([
  [{ name: "" }, "FieldCannotBeEmpty"],
  [{ name: undefined }, "FieldCannotBeEmpty"],
  [{ type: undefined }, "FieldCannotBeEmpty"],
  [{ discountConditionTotalPrice: 50.5 }, "FieldInvalidValue"],
  [{ discountConditionTotalPrice: 0 }, "FieldInvalidValue"],
  [{ discountConditionItemQuantity: 0 }, "FieldInvalidValue"],
  [{ discountOfferAmount: -1 }, "FieldInvalidValue"],
  [{ discountConditionTotalPrice: 50, discountOfferAmount: 0 }, undefined],
  [{ discountOfferPercentage: undefined }, "FieldCannotBeEmpty"],
  [{ discountOfferPercentage: 150, discountConditionType: "item" }, "FieldFrom0To100"],
  [{ discountOfferPercentage: undefined, discountOfferValueType: "amount" }, "FieldCannotBeEmpty"],
  [{ discountOfferPercentage: 150, discountOfferValueType: "amount", discountOfferAmount: 0 }, undefined],
  [{ discountOfferPercentage: undefined, type: "third-party" }, undefined],
  [{ discountConditionTotalPrice: null }, undefined],
  [{ discountConditionTotalPrice: null, discountConditionType: "total-price" }, "FieldCannotBeEmpty"],
  [{ discountConditionType: "total-price" }, "FieldCannotBeEmpty"],
  [{ discountConditionType: "item" }, "FieldCannotBeEmpty"],
  [{ discountConditionType: "tag", discountConditionItem: CUT }, "FieldCannotBeEmpty"],
  [{ discountConditionType: "tag", discountConditionTag: { tagId: "hair" } }, undefined],
  [{ type: "item-discount" }, "FieldCannotBeEmpty"],
  [{ type: "item-discount", status: "inactive" }, undefined],
  [{ type: "category-discount", discountOfferTag: null }, "FieldCannotBeEmpty"],
  [{ type: "complimentary-item", discountConditionItem: CUT }, "FieldCannotBeEmpty"],
  [{ type: "complimentary-item", discountOfferItem: CUT, discountOfferQuantity: null }, undefined],
  [{ validity: { type: "exact-date", fixedStart: 2, fixedEnd: 1 } }, undefined],
])("a discount or voucher with %o gets the message %s", (fields, message) => {
  // The row is spread last so that it can also take away a name or percentage with undefined. A
  // percentage of 0 counts as filled, since any number does.
  const named = { businessId: "salon", name: "Spring Sale", discountOfferPercentage: 0, ...fields };
  const results = [
    discountFormSchema.safeParse({ ...DEFAULT_DISCOUNT, ...named }),
    voucherFormSchema.safeParse({ ...DEFAULT_VOUCHER, ...named }),
  ];
  // Only the first issue is compared, so a row that breaks several rules is judged by the
  // earliest.
  expect(results.map(({ error }) => error?.issues[0]?.message)).toEqual([message, message]);
});

test.each<[object, boolean]>([
  [{ discountConditionType: "item", discountConditionItem: CUT }, true],
  [{ discountConditionType: "item", discountConditionItem: CUT, discountConditionItemQuantity: null }, false],
  [{ discountConditionType: "quantity" }, false],
])("a discount with %o can be saved: %s", (fields, isRight) => {
  // The default quantity of 1 has to go, or the "quantity" row would pass with it. Left out, it is
  // accepted for an item, while an explicit null is refused.
  const { discountConditionItemQuantity: _, ...stored } = DEFAULT_DISCOUNT;
  const named = { businessId: "salon", name: "Spring Sale", discountOfferPercentage: 0 };
  expect(discountFormSchema.safeParse({ ...stored, ...named, ...fields }).success).toBe(isRight);
});
