// What a new product begins with, what it needs to be saved, and what is sent.
import * as z from "zod/mini";
import { PRICE_STRATEGY, VALUE_TYPE } from "../../../../../contracts/catalogue.ts";
import type { Branch } from "../../../../../contracts/records/Branch.ts";
import type { BranchInventory, Product } from "../../../../../contracts/records/Product.ts";
import { NEW_ID } from "../../../../core/cache/HeldList.ts";
import { roundTo2 } from "../../../../core/values/numbers.ts";
import type { FormEdit } from "../../../../design-system/forms/useRecordForm.ts";
import {
  filled,
  ITEM_RULES,
  PRICED_RULES,
  PROMOTION_CHECKS,
  text,
  withOnePromotion,
  withTags,
} from "../itemForms.ts";

export interface ProductForm extends Product {
  /** The total was typed after the last edit of a branch's level. Never sent. */
  isTotalTyped?: boolean;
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
  })
  .check(...PROMOTION_CHECKS);

export const completeProduct = ({ isTotalTyped: _, ...product }: ProductForm): Product =>
  withOnePromotion(withTags(product));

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

/** Lays the change over its branch's entry, or makes it one. */
export function putEntry(entries: readonly BranchInventory[], change: BranchInventory): BranchInventory[] {
  const isMeant = ({ branchId }: BranchInventory) => branchId === change.branchId;
  const { stockLevel, lastUpdated } = change;
  return entries.some(isMeant)
    ? entries.map((entry) => (isMeant(entry) ? { ...entry, stockLevel, lastUpdated } : entry))
    : [...entries, change];
}

/** The tills go on selling while the form is open, so each branch's level counts by itself. */
export function applyProductEdit(
  fresh: Product,
  { changes, values, before }: FormEdit<ProductForm>,
): Product {
  if (!changes.branchInventory) return { ...fresh, ...changes };
  const findIn = ({ branchInventory }: Product, { branchId }: BranchInventory) =>
    branchInventory?.find((entry) => entry.branchId === branchId);
  const branchInventory = changes.branchInventory
    .filter((entry) => !findIn(fresh, entry) || entry.stockLevel !== findIn(before, entry)?.stockLevel)
    .reduce(putEntry, fresh.branchInventory ?? []);
  const stk_totalAmount = values.isTotalTyped ? values.stk_totalAmount : sumLevels(branchInventory);
  return { ...fresh, ...changes, branchInventory, stk_totalAmount };
}
