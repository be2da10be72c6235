import type { PRICE_STRATEGY } from "../catalogue.ts";
import type { CatalogueVariant, DiscountedItem } from "./CatalogueItem.ts";
import type { Price } from "./Price.ts";

export interface Product extends DiscountedItem {
  /** "create" on a record that is not saved yet. */
  productId: string;
  productBrand?: string;
  productCategory?: string;
  /** For the staff's eyes only. */
  description2?: string;
  priceStrategy?: Extract<PRICE_STRATEGY, "fixed" | "varied">;
  price?: Price;
  variants?: CatalogueVariant[];
  /** What is in stock over all branches. */
  stk_totalAmount?: number;
  branchInventory?: BranchInventory[];
  productHistory?: ProductHistoryEntry[];
}

export interface BranchInventory {
  branchId: string;
  branchName?: string;
  stockLevel?: number;
  lowStockThreshold?: number;
  lastUpdated?: number;
}

export interface ProductHistoryEntry {
  action: "stock-used-checkout" | "stock-refund-checkout" | "stock-overwrite";
  /** Unix seconds, followed by four more characters that keep entries of one second apart. */
  createdAt: string;
  createdBy?: string;
  changes?: ProductHistoryChange[];
  paymentId?: string;
}

export interface ProductHistoryChange {
  /** "stk_totalAmount", "quantity", "stockLevel", or "branch_" + branch id + "_stock". */
  attr: string;
  /** Numbers, written as texts. */
  old?: string;
  new?: string;
}
