import type { CATALOGUE_TYPE, CatalogueStatus } from "../catalogue.ts";

export const POINTS_ON_PURCHASE_TYPE = { ABSOLUTE: "ABSOLUTE", PERCENTAGE: "PERCENTAGE" } as const;
export type POINTS_ON_PURCHASE_TYPE = keyof typeof POINTS_ON_PURCHASE_TYPE;

/** How customers earn points and what they can spend them on. */
export interface RewardProgram {
  programId: string;
  businessId?: string;
  name?: string;
  reference?: string;
  description?: string;
  /** Absent means active. */
  status?: CatalogueStatus;
  /** In both lists the last rule that applies decides. */
  conditions?: { collection?: RewardCollectionRule[]; redemption?: RewardRedemptionRule[] };
  redeemableAsCashDiscount?: boolean;
  /** How many points make one unit of the business's currency. */
  pointToCashRate?: number;
}

export interface RewardRule {
  id?: string;
  itemType?: "Tags" | Extract<CATALOGUE_TYPE, "Service" | "Product" | "Package">;
  /** Ids of items or tags, or "ALL". */
  itemIds?: string[];
}

export interface RewardCollectionRule extends RewardRule {
  pointsOnPurchaseType?: POINTS_ON_PURCHASE_TYPE;
  /** A number of points, or a percentage of the item's value. */
  pointsOnPurchase?: number;
}

export interface RewardRedemptionRule extends RewardRule {
  redemptionPoints?: number;
  /** The same value as it was typed. */
  redemptionPointsStr?: string;
}
