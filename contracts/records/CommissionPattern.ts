import type { CATALOGUE_TYPE, CatalogueStatus } from "../catalogue.ts";
import type { DISCOUNT_VALUE_TYPE } from "../promotions.ts";

export interface CommissionPattern {
  patternId: string;
  businessId?: string;
  name?: string;
  reference?: string;
  description?: string;
  status?: CatalogueStatus;
  /** 1: a total for each item, shared among its members; 2: an amount for each member. */
  version?: 1 | 2;
  itemDiscountIncludedInComm?: boolean;
  totalBillDiscountIncludedInComm?: boolean;
  /** The last rule that applies decides. */
  conditions?: CommissionRule[];
}

export interface CommissionRule {
  id?: string;
  conditionId?: string;
  workType?: "sales" | "services";
  /** Member ids, or "ALL". */
  memberIds?: string[];
  itemType?: "Tags" | Extract<CATALOGUE_TYPE, "Service" | "Product" | "Package" | "Topup">;
  /** Ids of items or tags, or "ALL". */
  itemIds?: string[];
  commsType?: DISCOUNT_VALUE_TYPE;
  commsValue?: number;
  includesRedemption?: boolean;
}
