// What a new package begins with, what it needs to be saved, and what a choice does to one of its rows.

import * as z from "zod/mini";
import { CATALOGUE_TYPE, PRICE_STRATEGY } from "../../../../../contracts/catalogue.ts";
import type { CatalogueVariant } from "../../../../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage, PackageItem } from "../../../../../contracts/records/CataloguePackage.ts";
import type { Price } from "../../../../../contracts/records/Price.ts";
import type { JoinRules } from "../../../../core/services/recordChanges.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";
import { across, EMPTY, text } from "../../details/fieldRules.ts";
import { amount, ITEM_JOINS, ITEM_RULES } from "../itemForms.ts";

const { SERVICE, PRODUCT, VOUCHER, TOPUP } = CATALOGUE_TYPE;

/**
 * Has no items, so a new package cannot pass the schema until a row is added. These values also
 * fill the gaps of stored packages through withPackageDefaults, so changing one changes what older
 * records show.
 */
export const DEFAULT_PACKAGE_FORM: CataloguePackage = {
  packageId: "create",
  status: "active",
  type: "bundle",
  name: "",
  description: "",
  tagsFull: [],
  hasExpiryDate: true,
  validityDuration: "never",
  trackCreditExpiry: true,
  priceStrategy: PRICE_STRATEGY.free,
  price_amount: 0,
};

/**
 * Used as it is for new bundle rows and as the fallback for a removed row, so this shared object
 * must not be changed in place. Its empty id fails validation until an item is chosen.
 */
export const NEW_PACKAGE_ITEM: PackageItem = { id: "", type: SERVICE, name: "", unit_p_amount: 1, count: 1 };

/** A credit package holds nothing but top-ups, and a bundle none. */
export const createPackageItem = (packageType: CataloguePackage["type"]): PackageItem =>
  packageType === "credit" ? { ...NEW_PACKAGE_ITEM, type: TOPUP } : NEW_PACKAGE_ITEM;

export const PACKAGE_TYPE_OPTIONS = [
  { value: "bundle", i18nLabel: "BundleType", i18nDescription: "BundleTypeDesc" },
  { value: "credit", i18nLabel: "CreditType", i18nDescription: "CreditTypeDesc" },
] as const;

/**
 * The schema lists the same strategies, so one that is added here has to be added there too.
 */
export const PACKAGE_PRICE_STRATEGY_OPTIONS = [
  { value: PRICE_STRATEGY.fixed, i18nLabel: "FixedPrice" },
  { value: PRICE_STRATEGY.free, i18nLabel: "FreePrice" },
] as const;

/**
 * Vouchers are not offered for choosing, but itemSchema accepts them, so a bundle that already
 * holds one can still be saved.
 */
export const PACKAGE_ITEM_TYPE_OPTIONS = [
  { value: SERVICE, i18nLabel: "Service" },
  { value: PRODUCT, i18nLabel: "Product" },
  { value: TOPUP, i18nLabel: "Topup" },
] as const;

/**
 * For the count, an empty field or 0 gives this message, and 1.5 gives the next one.
 */
const AT_LEAST_ONE = { error: "MustBeAtLeast1" };
const WHOLE = { error: "MustBeWholeFrom1" };
const NOT_NEGATIVE = { error: "CannotBeNegative" };
const NO_ITEM = { error: "AtLeastOneItemRequired" };

/**
 * Loose, so fields that are not listed are kept. The id is one of them: it is checked across
 * fields instead, because whether it is needed depends on the type.
 */
const itemSchema = z
  .looseObject({
    type: z.enum([SERVICE, PRODUCT, VOUCHER, TOPUP], EMPTY),
    // The till redeems whole units.
    count: z.number(AT_LEAST_ONE).check(z.gte(1, AT_LEAST_ONE), z.refine(Number.isInteger, WHOLE)),
    unit_p_amount: z.optional(z.number(EMPTY).check(z.nonnegative(NOT_NEGATIVE))),
    name: text,
    variantId: text,
    variantName: text,
    unit_p_curr: text,
  })
  .check(across<PackageItem>("id", EMPTY.error, ({ type, id }) => type === TOPUP || Boolean(id)));

/**
 * The checks at the end compare fields with each other. A fixed price needs a number. A credit
 * package with a Topup and a Service row fails the first items rule, and a bundle with a Topup row
 * fails the second. An empty list passes both and is caught by the minimum length.
 */
export const packageFormSchema = z
  .looseObject({
    ...ITEM_RULES,
    packageId: filled,
    name: filled,
    type: z.enum(["bundle", "credit"], EMPTY),
    hasExpiryDate: z.nullish(z.boolean()),
    validityDuration: text,
    priceStrategy: z.enum([PRICE_STRATEGY.fixed, PRICE_STRATEGY.free], EMPTY),
    price_amount: amount,
    items: z.array(itemSchema, NO_ITEM).check(z.minLength(1, NO_ITEM)),
  })
  .check(
    across<CataloguePackage>(
      "price_amount",
      EMPTY.error,
      ({ priceStrategy, price_amount }) =>
        priceStrategy !== PRICE_STRATEGY.fixed || typeof price_amount === "number",
    ),
    across<CataloguePackage>(
      "items",
      "CreditPackageMustContainOnlyTopupItems",
      ({ type, items }) => type !== "credit" || (items ?? []).every((item) => item.type === TOPUP),
    ),
    across<CataloguePackage>(
      "items",
      "BundleCannotContainTopupItems",
      ({ type, items }) => type === "credit" || (items ?? []).every((item) => item.type !== TOPUP),
    ),
  );

/**
 * The identity of a row joins its type, id and variant: "Service|s1|v2", or "Service|s1|" without
 * a variant. A product and a service with the same id thus stay apart. An empty id gives no
 * identity.
 */
export const PACKAGE_JOINS: JoinRules<CataloguePackage> = {
  ...ITEM_JOINS,
  items: {
    // Top-ups have no id.
    idOf: ({ type, id, variantId = "" }) => id && [type, id, variantId].join("|"),
    kind: "type",
  },
};

/** What a stored package does not say is as with a new one, but a price is never taken for "free". */
export const withPackageDefaults = (stored: CataloguePackage): CataloguePackage => ({
  ...DEFAULT_PACKAGE_FORM,
  ...stored,
  tagsFull: stored.tagsFull,
  priceStrategy: stored.priceStrategy ?? (stored.price_amount ? PRICE_STRATEGY.fixed : PRICE_STRATEGY.free),
});

type RowChange = Partial<PackageItem>;

/**
 * The keys are there on purpose, though undefined: the cell writes the entries it finds, so
 * leaving them out would keep the variant of the previous item.
 */
const NO_VARIANT = { variantId: undefined, variantName: undefined };

/**
 * Without a price the amount becomes 0 rather than staying at that of the previous choice.
 */
const pricedAt = (price: Price | undefined): RowChange => ({
  unit_p_curr: price?.currency,
  unit_p_amount: price?.amount ?? 0,
});

/**
 * Another kind makes the old item meaningless, so all that came from it is emptied. The count is
 * not part of the change and stays.
 */
export const chooseKind = (type: PackageItem["type"]): RowChange => ({
  type,
  id: "",
  name: "",
  unit_p_curr: "",
  unit_p_amount: 0,
  ...NO_VARIANT,
});

/** A voucher has no price, and leaves the row's currency. */
export const chooseItem = (
  row: PackageItem,
  id: string,
  item: { name?: string; price?: Price },
): RowChange => ({
  id,
  name: item.name,
  ...pricedAt(row.type === VOUCHER ? { currency: row.unit_p_curr } : item.price),
  ...NO_VARIANT,
});

/**
 * The variant's price replaces that of the item: a service at 40 with a variant at 55 puts 55 in
 * the row, and a variant without a price puts 0. The item's own id and name are left alone.
 */
export const chooseVariant = ({ id, name, price }: CatalogueVariant): RowChange => ({
  variantId: id,
  variantName: name,
  ...pricedAt(price),
});
