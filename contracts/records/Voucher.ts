import type { CATALOGUE_TYPE, CatalogueStatus } from "../catalogue.ts";
import type { DISCOUNT_CONDITION_TYPE, DISCOUNT_TYPE, DISCOUNT_VALUE_TYPE } from "../promotions.ts";
import type { TagLabel } from "./Tag.ts";

/** What is offered, and when: the half that discounts and vouchers share. */
export interface Offer {
  businessId?: string;
  status?: CatalogueStatus;
  name: string;
  reference?: string;
  description?: string;
  description2?: string;
  createdAt?: number;
  imageUrl?: string;
  type: DISCOUNT_TYPE;
  tags?: TagLabel[];
  tagIds?: string[];
  availBranches?: string[];
  discountConditionType?: DISCOUNT_CONDITION_TYPE;
  discountConditionItemQuantity?: number;
  discountConditionTotalPrice?: number;
  discountConditionItem?: OfferItem;
  discountConditionTag?: OfferTag;
  discountOfferValueType?: DISCOUNT_VALUE_TYPE;
  discountOfferPercentage?: number;
  discountOfferAmount?: number;
  discountOfferThirdPartyNote?: string;
  discountOfferItem?: OfferItem;
  discountOfferQuantity?: number;
  discountOfferTag?: OfferTag;
  colorCode?: string;
  /** Unix seconds of the last save. */
  updatedAt?: number;
}

export interface Discount extends Offer {
  discountId: string;
  assignableToCustomers?: boolean;
}

export interface Voucher extends Offer {
  voucherId: string;
  hasExpiryDate?: boolean;
  validity?: VoucherValidity;
}

export interface VoucherValidity {
  type: "never" | "relative" | "exact-date";
  /** "never" or ISO 8601 durations; for the type "relative". */
  activationDelay?: string;
  validDuration?: string;
  /** Unix seconds of 00:00 of the first and the last day; for the type "exact-date". */
  fixedStart?: number;
  fixedEnd?: number;
}

export interface OfferItem {
  itemId: string;
  itemName?: string;
  catalogueType?: CATALOGUE_TYPE;
}

export interface OfferTag {
  tagId: string;
  tagName?: string;
}
