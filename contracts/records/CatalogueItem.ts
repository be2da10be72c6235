import type { CatalogueStatus, VALUE_TYPE } from "../catalogue.ts";
import type { Price } from "./Price.ts";
import type { TagLabel } from "./Tag.ts";

/** What services, products and packages have in common. */
export interface CatalogueItem {
  businessId?: string;
  /** An inactive item stays listed and cannot be picked. */
  status?: CatalogueStatus;
  name?: string;
  reference?: string;
  description?: string;
  tags?: string[];
  tagsFull?: TagLabel[];
  imageUrls?: string[];
  colorCode?: string;
  /** Branch ids, or "ALL"; a missing or an empty list means every branch too. */
  availBranches?: string[];
  /** In percent. */
  discount?: number;
  discountValue?: number;
  discountReason?: string;
  /** Unix seconds of the last save. */
  updatedAt?: number;
}

/** A service or a product also says which of its two discounts applies. */
export interface DiscountedItem extends CatalogueItem {
  discountType?: VALUE_TYPE;
}

export interface CatalogueVariant {
  id: string;
  name?: string;
  description?: string;
  price?: Price;
}
