import type { CATALOGUE_TYPE, PRICE_STRATEGY } from "../catalogue.ts";
import type { CatalogueItem } from "./CatalogueItem.ts";

export interface CataloguePackage extends CatalogueItem {
  /** "create" on a record that is not saved yet. */
  packageId: string;
  /** A bundle holds items; credit holds stored value, made of top-ups. */
  type?: "bundle" | "credit";
  hasExpiryDate?: boolean;
  /** "never" or the ISO 8601 duration from the purchase. */
  validityDuration?: string;
  /** Whether the stored value is kept apart, with an expiry of its own. */
  trackCreditExpiry?: boolean;
  priceStrategy?: Extract<PRICE_STRATEGY, "fixed" | "free">;
  price_amount?: number;
  price_currency?: string;
  items?: PackageItem[];
}

export interface PackageItem {
  type: Extract<CATALOGUE_TYPE, "Service" | "Product" | "Voucher" | "Topup">;
  /** The catalogue's id; empty for a top-up. */
  id: string;
  name?: string;
  variantId?: string;
  variantName?: string;
  count: number;
  unit_p_amount?: number;
  unit_p_curr?: string;
}
