// What a new product begins with, what it needs to be saved, and what is sent.

import i18next from "i18next";
import * as z from "zod/mini";
import { ALL_BRANCHES, PRICE_STRATEGY, VALUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Branch } from "../../../../../contracts/records/Branch.ts";
import type { BranchInventory, Product } from "../../../../../contracts/records/Product.ts";
import { NEW_ID } from "../../../../core/cache/HeldList.ts";
import { requireSameCount } from "../../../../core/services/joinCount.ts";
import { roundTo2 } from "../../../../core/values/numbers.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";
import type { FormEdit } from "../../../../design-system/forms/useRecordForm.ts";
import { text } from "../../details/fieldRules.ts";
import { ITEM_RULES, PRICE_CHECKS, PRICED_RULES, withOnePromotion, withTags } from "../itemForms.ts";

/** The tills go on selling while the form is open, so what is typed stays apart from the stock, which follows them. */
export interface ProductForm extends Product {
  /** Never sent. */
  typedCounts?: TypedCount[];
}

/** A branch's level, or the total over `ALL_BRANCHES`, which holds until the next edit of a level. */
export interface TypedCount extends BranchInventory {
  stockLevel: number;
  /** What was stored when somebody began to type over it. */
  before: number;
}

export const DEFAULT_PRODUCT_FORM: Product = {
  productId: NEW_ID,
  status: "active",
  name: "",
  productBrand: "",
  productCategory: "",
  description: "",
  description2: "",
  colorCode: "",
  tags: [],
  priceStrategy: PRICE_STRATEGY.fixed,
  price: { amount: 1 },
  variants: [],
  discountType: VALUE_TYPE.Percentage,
  discount: 0,
  discountValue: 0,
  discountReason: "",
};

export const PRODUCT_PRICE_STRATEGY_OPTIONS = [
  { value: PRICE_STRATEGY.fixed, i18nLabel: "FixedPrice" },
  { value: PRICE_STRATEGY.varied, i18nLabel: "VariedPrice" },
] as const;

const WHOLE = { error: "FieldWholeFrom0" };
/** Sales may have taken a stored level below 0; nobody counts one there. */
const stock = z.int(WHOLE).check(z.nonnegative(WHOLE));

export const productFormSchema = z
  .looseObject({
    ...ITEM_RULES,
    ...PRICED_RULES,
    productId: filled,
    name: filled,
    productBrand: text,
    productCategory: text,
    description2: text,
    stk_totalAmount: z.nullish(z.number()),
    typedCounts: z.nullish(z.array(z.looseObject({ stockLevel: stock }))),
  })
  .check(...PRICE_CHECKS);

export const completeProduct = (form: ProductForm): Product =>
  withOnePromotion(withTags(withTypedStock(form)));

/** Each branch's level counts by itself. After an edited one the total is their sum, unless it was typed as well. */
export function withTypedStock<Stock extends Omit<ProductForm, "productId">>(form: Stock) {
  const { typedCounts = [], ...product } = form;
  const typedTotal = typedCounts.find(isTotal)?.stockLevel;
  const typedLevels = listNewLevels(form);
  if (typedLevels.length === 0) return { ...product, stk_totalAmount: typedTotal ?? form.stk_totalAmount };
  const branchInventory = typedLevels.reduce(putEntry, form.branchInventory ?? []);
  return { ...product, branchInventory, stk_totalAmount: typedTotal ?? sumLevels(branchInventory) };
}

/** One that was typed as it is stored changes nothing, nor the total. */
const listNewLevels = ({ typedCounts = [], ...stock }: Omit<ProductForm, "productId">): TypedCount[] =>
  typedCounts.filter(
    (count) => !isTotal(count) && count.stockLevel !== findStoredCount(stock, count.branchId),
  );

export const findStoredCount = (
  { branchInventory, stk_totalAmount }: Pick<Product, "branchInventory" | "stk_totalAmount">,
  branchId: string,
): number =>
  (branchId === ALL_BRANCHES
    ? stk_totalAmount
    : branchInventory?.find((entry) => entry.branchId === branchId)?.stockLevel) ?? 0;

const isTotal = ({ branchId }: BranchInventory) => branchId === ALL_BRANCHES;

/** A stored product that was never counted by branch shows 0 in each. */
export function withBranchEntries(product: Product, branches: readonly Branch[]): Product {
  if (product.productId === NEW_ID || product.branchInventory?.length) return product;
  const branchInventory = branches.map(({ branchId, name }) => ({
    branchId,
    branchName: name,
    stockLevel: 0,
    lowStockThreshold: 0,
  }));
  return { ...product, branchInventory };
}

export const sumLevels = (entries: readonly BranchInventory[] | null | undefined): number =>
  roundTo2((entries ?? []).reduce((sum, { stockLevel }) => sum + (Number(stockLevel) || 0), 0));

/** Lays the typed level over its branch's entry, or makes it one. */
function putEntry(entries: readonly BranchInventory[], { before, ...level }: TypedCount): BranchInventory[] {
  const isMeant = ({ branchId }: BranchInventory) => branchId === level.branchId;
  const { stockLevel, lastUpdated } = level;
  return entries.some(isMeant)
    ? entries.map((entry) => (isMeant(entry) ? { ...entry, stockLevel, lastUpdated } : entry))
    : [...entries, level];
}

/** The empty entries that the form began with are sent only beside an edited level. */
export function applyProductEdit(
  fresh: Product,
  edit: Omit<FormEdit<ProductForm>, "findBefore">,
): ProductForm {
  const edited = edit.changes(fresh);
  for (const count of edited.typedCounts ?? []) requireKnown(fresh, count, edit.before);
  const next = { ...fresh, ...edited };
  const isFirstCount = listNewLevels(next).length > 0 && !fresh.branchInventory?.length;
  return { ...next, ...(isFirstCount && { branchInventory: edit.values.branchInventory }) };
}

/** What a till has sold since somebody began to type may be in the typed count or not, also if that is the old one. */
function requireKnown(fresh: Product, count: TypedCount, { typedCounts }: ProductForm): void {
  const { branchId, branchName, stockLevel: typed } = count;
  // What was typed while a save was under way was typed over the count that it has sent.
  const sent = typedCounts?.find((other) => other.branchId === branchId)?.stockLevel;
  const name = i18next.t(isTotal(count) ? "TotalStock" : "BranchStock", { branchName });
  requireSameCount(name, { before: sent ?? count.before, stored: findStoredCount(fresh, branchId), typed });
}
