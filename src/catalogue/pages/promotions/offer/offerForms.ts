// What a new discount or voucher begins with, and what either needs to be saved.

import * as z from "zod/mini";
import {
  DISCOUNT_CONDITION_TYPE,
  DISCOUNT_TYPE,
  DISCOUNT_VALUE_TYPE,
} from "../../../../../contracts/promotions.ts";
import type { Discount, Offer, Voucher } from "../../../../../contracts/records/Voucher.ts";
import { type JoinRules, joinAsOneValue, joinBranches } from "../../../../core/services/recordChanges.ts";
import { filled } from "../../../../design-system/forms/textRules.ts";
import { across, EMPTY, text } from "../../details/fieldRules.ts";

/** Also of a stored offer that names none. */
export const DEFAULT_VALUE_TYPE = DISCOUNT_VALUE_TYPE.Percentage;

const NEW_OFFER = {
  name: "",
  status: "active",
  type: DISCOUNT_TYPE.WholeBillDiscount,
  discountConditionType: DISCOUNT_CONDITION_TYPE.None,
  discountOfferValueType: DEFAULT_VALUE_TYPE,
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

const INVALID = { error: "FieldInvalidValue" };

const flag = z.nullish(z.boolean());
const notNegative = z.nullish(z.number(INVALID).check(z.nonnegative(INVALID)));
export const minimumSchema = z.nullish(z.int(INVALID).check(z.positive(INVALID)));

/** The types that take a percentage or an amount off. */
const LOWERS_PRICE: readonly unknown[] = [
  DISCOUNT_TYPE.WholeBillDiscount,
  DISCOUNT_TYPE.CategoryDiscount,
  DISCOUNT_TYPE.ItemDiscount,
];

/** The figure that the form shows for an offer which takes something off. */
const getShownValue = ({ type, discountOfferValueType: valueType }: Offer) =>
  LOWERS_PRICE.includes(type) ? (valueType ?? DEFAULT_VALUE_TYPE) : undefined;

/** A number that was never entered is none, but one that is on the screen cannot be emptied. */
const keepsNumber = (field: keyof Offer, isShown: (offer: Offer) => boolean) =>
  across<Offer>(field, EMPTY.error, (offer) => offer[field] !== null || !isShown(offer));

const COUNTS_UNITS: readonly unknown[] = [
  DISCOUNT_CONDITION_TYPE.Item,
  DISCOUNT_CONDITION_TYPE.Tag,
  DISCOUNT_CONDITION_TYPE.Quantity,
];

const OFFER_CHECKS = [
  // Without its figure such an offer takes nothing off.
  across<Offer>(
    "discountOfferPercentage",
    EMPTY.error,
    (offer) => getShownValue(offer) !== "percentage" || typeof offer.discountOfferPercentage === "number",
  ),
  across<Offer>(
    "discountOfferPercentage",
    "FieldFrom0To100",
    (offer) => getShownValue(offer) !== "percentage" || (offer.discountOfferPercentage ?? 0) <= 100,
  ),
  across<Offer>(
    "discountOfferAmount",
    EMPTY.error,
    (offer) => getShownValue(offer) !== "amount" || typeof offer.discountOfferAmount === "number",
  ),
  keepsNumber("discountOfferQuantity", ({ type }) => type === DISCOUNT_TYPE.ComplimentaryItem),
  keepsNumber(
    "discountConditionTotalPrice",
    ({ discountConditionType: type }) => type === DISCOUNT_CONDITION_TYPE.TotalPrice,
  ),
];

/** No rule ties a condition's fields to the chosen type. */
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

export const discountFormSchema = z
  .looseObject({ ...OFFER_RULES, discountId: filled, assignableToCustomers: flag })
  .check(
    ...OFFER_CHECKS,
    keepsNumber("discountConditionItemQuantity", ({ discountConditionType: type }) =>
      COUNTS_UNITS.includes(type),
    ),
  );

export const voucherFormSchema = z
  .looseObject({ ...OFFER_RULES, voucherId: filled, hasExpiryDate: flag })
  .check(...OFFER_CHECKS);

export const OFFER_JOINS: JoinRules<Offer> = {
  tags: { idOf: ({ tagId }) => tagId },
  availBranches: joinBranches,
  // Another item or tag is another one in every field.
  discountConditionItem: joinAsOneValue,
  discountConditionTag: joinAsOneValue,
  discountOfferItem: joinAsOneValue,
  discountOfferTag: joinAsOneValue,
};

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

/** How every number of an offer looks. */
export const OFFER_NUMBER = { isRequired: true, minValue: 0, placeholder: "1" } as const;

/** Records carry the ids of their tags twice. What the form shows for a missing value type is saved, too. */
export const completeOffer = <Record extends Offer>(offer: Record): Record => ({
  ...offer,
  discountOfferValueType: offer.discountOfferValueType ?? DEFAULT_VALUE_TYPE,
  tagIds: offer.tags?.flatMap(({ tagId }) => tagId || []) ?? [],
});
