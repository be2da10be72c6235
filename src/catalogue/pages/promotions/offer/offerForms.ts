// What a new discount or voucher begins with, and what either needs to be saved.
import * as z from "zod/mini";
import {
  DISCOUNT_CONDITION_TYPE,
  DISCOUNT_TYPE,
  DISCOUNT_VALUE_TYPE,
} from "../../../../../contracts/promotions.ts";
import type { Discount, Offer, Voucher } from "../../../../../contracts/records/Voucher.ts";

const NEW_OFFER = {
  name: "",
  status: "active",
  type: DISCOUNT_TYPE.WholeBillDiscount,
  discountConditionType: DISCOUNT_CONDITION_TYPE.None,
  discountOfferValueType: DISCOUNT_VALUE_TYPE.Percentage,
} satisfies Offer;

export const DEFAULT_DISCOUNT: Discount = {
  ...NEW_OFFER,
  discountId: "create",
  discountConditionItemQuantity: 1,
};

export const DEFAULT_VOUCHER: Voucher = {
  ...NEW_OFFER,
  voucherId: "create",
  hasExpiryDate: true,
  validity: { type: "never" },
};

const EMPTY = { error: "FieldCannotBeEmpty" };
const INVALID = { error: "FieldInvalidValue" };

const filled = z.string(EMPTY).check(z.minLength(1, EMPTY));
const text = z.nullish(z.string());
const flag = z.nullish(z.boolean());
const notNegative = z.nullish(z.number(INVALID).check(z.nonnegative(INVALID)));
export const minimumSchema = z.nullish(z.int(INVALID).check(z.positive(INVALID)));

/** No rule ties a condition's or an offer's fields to the chosen type. */
const OFFER_RULES = {
  businessId: filled,
  name: filled,
  type: z.enum(DISCOUNT_TYPE, EMPTY),
  discountConditionType: z.enum(DISCOUNT_CONDITION_TYPE, EMPTY),
  discountConditionItemQuantity: minimumSchema,
  discountConditionTotalPrice: minimumSchema,
  discountOfferPercentage: notNegative,
  discountOfferAmount: notNegative,
  discountOfferQuantity: notNegative,
  status: z.nullish(z.enum(["active", "inactive"])),
  discountOfferValueType: z.nullish(z.enum(DISCOUNT_VALUE_TYPE)),
  reference: text,
  description: text,
  discountOfferThirdPartyNote: text,
  colorCode: text,
  tags: z.nullish(z.array(z.looseObject({ tagId: text, label: text }))),
};

export const discountFormSchema = z.looseObject({
  ...OFFER_RULES,
  discountId: filled,
  assignableToCustomers: flag,
});

export const voucherFormSchema = z.looseObject({ ...OFFER_RULES, voucherId: filled, hasExpiryDate: flag });

/** How errors call the fields. */
export const OFFER_FIELD_NAMES = {
  name: "Name",
  type: "Type",
  discountConditionType: "Conditions",
  discountConditionItemQuantity: "MinQuantity",
  discountConditionTotalPrice: "MinValue",
  discountOfferPercentage: "Percentage",
  discountOfferAmount: "Amount",
  discountOfferQuantity: "Quantity",
} as const;

/** Records carry the ids of their tags twice. */
export const withTagIds = <Record extends Offer>(offer: Record): Record => ({
  ...offer,
  tagIds: offer.tags?.flatMap(({ tagId }) => tagId || []) ?? [],
});
