/*
 * Checks the rules and conversions behind the forms of services, products and packages without
 * rendering a page. Tables of cases send form values through the schemas, stock edits through
 * applyProductEdit and completeProduct, and log entries through listInventoryLines. Small builders
 * make the records, so a case states little more than what sets it apart.
 */
import type { TFunction } from "i18next";
import { expect, test } from "vitest";
import { ALL_BRANCHES } from "../../../../contracts/catalogue.ts";
import type { Product, ProductHistoryEntry } from "../../../../contracts/records/Product.ts";
import { withOnePromotion, withTags } from "./itemForms.ts";
import { DEFAULT_PACKAGE_FORM, packageFormSchema, withPackageDefaults } from "./package/packageForm.ts";
import { listInventoryLines, parseHistoryCreatedAt } from "./product/inventoryLines.ts";
import {
  applyProductEdit,
  completeProduct,
  DEFAULT_PRODUCT_FORM,
  type ProductForm,
  productFormSchema,
  type TypedCount,
} from "./product/productForm.ts";
import { completeService, DEFAULT_SERVICE, serviceFormSchema } from "./service/serviceForm.ts";

/**
 * Valid as it stands, so a case reports only the errors of what it changes.
 */
const service = { ...DEFAULT_SERVICE, businessId: "b", name: "Cut" };
/**
 * A value of 0 counts as entered, whereas the null in a case below does not.
 */
const row = { type: "Service", id: "cut", count: 1, unit_p_amount: 0 };
/**
 * An empty id is accepted in a top-up, but refused in a row of a service.
 */
const topUp = { ...row, type: "Topup", id: "" };
/**
 * Counts as a bundle unless a case sets the type to credit.
 */
const bundle = { ...DEFAULT_PACKAGE_FORM, businessId: "b", name: "Ten", items: [row] };

// Each case holds a schema, the values and the expected issues as "path message". A missing name
// and a discount of 120 are expected together: the checks across fields have to run even when a
// single field has already failed.
test.each([
  [serviceFormSchema, { ...service, duration: "never", reference: null }, []],
  [
    serviceFormSchema,
    { ...service, name: undefined, discount: 120 },
    ["name FieldCannotBeEmpty", "discount FieldFrom0To100"],
  ],
  [serviceFormSchema, { ...service, discount: 120, discountType: "amount" }, []],
  [serviceFormSchema, { ...service, duration: "P0D" }, ["duration ServiceDurationIsRequired"]],
  [
    serviceFormSchema,
    { ...service, variants: [{ price: { amount: -1 } }] },
    ["variants.0.price.amount FieldNotBelowZero"],
  ],
  [serviceFormSchema, { ...service, price: {} }, ["price.amount FieldCannotBeEmpty"]],
  [serviceFormSchema, { ...service, priceStrategy: "varied", price: {} }, []],
  [
    serviceFormSchema,
    {
      ...service,
      priceStrategy: "varied",
      variants: [{ price: { amount: 0 } }, { price: { amount: null } }],
    },
    ["variants.1.price.amount EachVariantNeedsPrice"],
  ],
  [
    productFormSchema,
    {
      ...DEFAULT_PRODUCT_FORM,
      businessId: "b",
      name: "Oil",
      typedCounts: [{ stockLevel: 1.5 }, { stockLevel: -5 }],
    },
    ["typedCounts.0.stockLevel FieldWholeFrom0", "typedCounts.1.stockLevel FieldWholeFrom0"],
  ],
  [packageFormSchema, { ...bundle, items: undefined }, ["items AtLeastOneItemRequired"]],
  [
    packageFormSchema,
    { ...bundle, priceStrategy: "fixed", price_amount: null, items: [{ ...row, unit_p_amount: null }] },
    ["items.0.unit_p_amount FieldCannotBeEmpty", "price_amount FieldCannotBeEmpty"],
  ],
  [
    packageFormSchema,
    { ...bundle, items: [{ ...row, id: "", count: 0 }] },
    ["items.0.count MustBeAtLeast1", "items.0.id FieldCannotBeEmpty"],
  ],
  [packageFormSchema, { ...bundle, items: [{ ...row, count: 2.5 }] }, ["items.0.count MustBeWholeFrom1"]],
  [packageFormSchema, { ...bundle, type: "credit", items: [topUp] }, []],
  [
    packageFormSchema,
    { ...bundle, type: "credit", items: [topUp, row] },
    ["items CreditPackageMustContainOnlyTopupItems"],
  ],
  [packageFormSchema, { ...bundle, items: [topUp, row] }, ["items BundleCannotContainTopupItems"]],
])("the rules of the forms, case %#", (schema, values, expected) => {
  // A successful parse has no error, which gives the empty list that valid cases expect.
  const issues = schema.safeParse(values).error?.issues ?? [];
  expect(issues.map(({ path, message }) => `${path.join(".")} ${message}`)).toEqual(expected);
});

test("a record is sent with tidy names, the ids of its tags and one promotion", () => {
  // A variant's name is only trimmed and keeps its double space, while in the item's own name the
  // tab and the run of spaces each become one space.
  const variants = [{ id: "1", name: " Two  spaces\n" }];
  const tagsFull = [{ tagId: "hair", label: "Hair" }];
  expect(
    completeService({ ...service, name: "Wash\tand     dry", variants, tagsFull, discountValue: 5 }),
  ).toMatchObject({
    name: "Wash and dry",
    variants: [{ id: "1", name: "Two  spaces" }],
    tags: ["hair"],
    discountValue: 0,
  });
  // Without a discountType neither figure is the chosen one, so both stay.
  expect(withOnePromotion({ discount: 20, discountValue: 5 })).toEqual({ discount: 20, discountValue: 5 });
  expect(withTags({ tags: ["old"] }).tags).toEqual(["old"]);
  expect(withPackageDefaults({ packageId: "p", price_amount: 80 }).priceStrategy).toBe("fixed");
});

/**
 * Names the branches b0, b1 and so on, in the order of the levels. The total is given separately
 * because it need not be their sum.
 */
const stocked = (levels: number[], total: number): Product => ({
  productId: "p",
  stk_totalAmount: total,
  branchInventory: levels.map((stockLevel, at) => ({ branchId: `b${at}`, stockLevel })),
});

/**
 * before is the level that the count was typed over, stockLevel the count itself.
 */
const typed = (branchId: string, before: number, stockLevel: number) => ({ branchId, before, stockLevel });
const typedTotal = (stockLevel: number) => typed(ALL_BRANCHES, 10, stockLevel);

// The store holds 4, 4 and 0 when the edit arrives. Setting b2 from 0 to 5 moves the total by the
// same 5, from 8 to 13. A 9 typed over the old 6 of b0 is refused because 4 is stored by now, but
// a typed 4 passes, as it equals what is stored.
test.each<[string, Partial<ProductForm>, [levels: number[], total: number] | "refused", TypedCount[]?]>([
  ["a text", { name: "New" }, [[4, 4, 0], 8]],
  ["one level", { typedCounts: [typed("b2", 0, 5)] }, [[4, 4, 5], 13]],
  ["the level that was sold from", { typedCounts: [typed("b0", 6, 9)] }, "refused"],
  ["that level to what is left", { typedCounts: [typed("b0", 6, 4)] }, [[4, 4, 0], 8]],
  ["that level, emptied and typed as it was", { typedCounts: [typed("b0", 6, 6)] }, "refused"],
  [
    "that level, while its first edit was saved",
    { typedCounts: [typed("b0", 6, 9)] },
    [[9, 4, 0], 13],
    [typed("b0", 6, 4)],
  ],
  ["a level and then the total", { typedCounts: [typed("b2", 0, 5), typedTotal(20)] }, "refused"],
  ["the total alone", { typedCounts: [typedTotal(0)] }, "refused"],
])("after a sale of 2 from 6, 4 and 0, an edit of %s", (_, changes, expected, sent) => {
  // This is the product as the form knew it. The optional last column adds counts that were
  // already on their way: with b0 sent as 4, the stored 4 is the form's own doing, so a following
  // 9 is accepted and the total becomes 8 + 5 = 13.
  const before: ProductForm = { ...stocked([6, 4, 0], 10), ...(sent && { typedCounts: sent }) };
  // Wrapped in a function so that expect can catch what either call throws.
  const complete = () =>
    completeProduct(
      applyProductEdit(stocked([4, 4, 0], 8), {
        before,
        changes: () => changes,
        values: { ...before, ...changes },
      }),
    );
  if (expected === "refused") return expect(complete).toThrow();
  expect(complete()).toMatchObject(stocked(...expected));
  // The typed counts and their before belong to the form alone and must not reach the record.
  expect(complete()).not.toHaveProperty("typedCounts");
  expect(complete().branchInventory?.filter((entry) => "before" in entry)).toEqual([]);
});

test("a level that is typed as it was leaves a total that nobody has split among the branches", () => {
  // Typing 0 over 0 is a difference of 0, so the 7 stays; adding up the branches would turn it
  // into 0.
  const form = { ...stocked([0, 0], 7), typedCounts: [typed("b0", 0, 0)] };
  expect(completeProduct(form)).toMatchObject(stocked([0, 0], 7));
});

/**
 * Answers the key followed by its values, so the expected texts show both.
 */
const t = ((key: string, values?: object) =>
  [key, ...Object.values(values ?? {})].join(" ")) as unknown as TFunction;
/**
 * The log has its figures as text; from 10 to 7 makes 3 used in a checkout, or -3 refunded.
 */
const total = { attr: "stk_totalAmount", old: "10", new: "7" };

// A change of the total alone fits in one line; with a branch beside it, a heading is followed by
// a line for each. A missing new level counts as 0, so an old 3 gives -3, and a branch that is not
// in the list goes by its id. An action that is not known gives no lines at all.
test.each([
  ["stock-used-checkout", [total], ["CheckoutXItem 3"]],
  ["stock-refund-checkout", [total], ["RefundXItem -3"]],
  [
    "stock-used-checkout",
    [total, { attr: "branch_b1_stock", old: "3" }],
    ["CheckoutItem", "TotalStock: -3", "BranchStock Bangsar: -3"],
  ],
  [
    "stock-overwrite",
    [total, { attr: "branch_gone_stock" }],
    ["OverwriteItem", "TotalStock:", "BranchStock gone:"],
  ],
  ["stock-overwrite", [], ["NoChangesRecorded"]],
  ["stock-moved", [total], []],
])("the log's lines of %s, case %#", (action, changes, texts) => {
  const entry = { action, changes, createdAt: "1781064600ab12" } as ProductHistoryEntry;
  expect(listInventoryLines(entry, [{ branchId: "b1", name: "Bangsar" }], t).map(({ text }) => text)).toEqual(
    texts,
  );
  // Only the leading digits count; the characters after them are dropped.
  expect(parseHistoryCreatedAt(entry.createdAt)).toBe(1781064600);
});
