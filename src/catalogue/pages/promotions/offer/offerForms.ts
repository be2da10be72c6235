// What a new discount or voucher begins with, and what either needs to be saved.

import * as z from "zod/mini";
import {
  DISCOUNT_CONDITION_TYPE,
  DISCOUNT_TYPE,
  DISCOUNT_VALUE_TYPE,
} from "../../../../../contracts/promotions.ts";
import type {
  Discount,
  Offer,
  OfferItem,
  OfferTag,
  Voucher,
} from "../../../../../contracts/records/Voucher.ts";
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

const NAMES_ITEM: readonly unknown[] = [DISCOUNT_TYPE.ItemDiscount, DISCOUNT_TYPE.ComplimentaryItem];

/** The figure that the form shows for an offer which takes something off. */
const getShownValue = ({ type, discountOfferValueType: valueType }: Offer) =>
  LOWERS_PRICE.includes(type) ? (valueType ?? DEFAULT_VALUE_TYPE) : undefined;

type NeededField = Exclude<keyof typeof OFFER_FIELD_NAMES, "name" | "type" | "discountConditionType">;

/** What is on the screen and empty, though an active offer would give nothing or never apply without it. */
const needs = (field: NeededField, isShown: (offer: Offer) => boolean) =>
  across<Offer>(
    field,
    EMPTY.error,
    (offer) => offer.status === "inactive" || !isShown(offer) || isFilled(offer[field]),
  );

const isFilled = (value: number | Partial<OfferItem & OfferTag> | null | undefined): boolean =>
  typeof value === "number" || Boolean(value?.itemId || value?.tagId);

const isUnder =
  (...conditions: unknown[]) =>
  ({ discountConditionType }: Offer) =>
    conditions.includes(discountConditionType);

const { Item, Tag, TotalPrice, Quantity } = DISCOUNT_CONDITION_TYPE;

const OFFER_CHECKS = [
  needs("discountOfferPercentage", (offer) => getShownValue(offer) === "percentage"),
  across<Offer>(
    "discountOfferPercentage",
    "FieldFrom0To100",
    (offer) => getShownValue(offer) !== "percentage" || (offer.discountOfferPercentage ?? 0) <= 100,
  ),
  needs("discountOfferAmount", (offer) => getShownValue(offer) === "amount"),
  needs("discountOfferItem", ({ type }) => NAMES_ITEM.includes(type)),
  needs("discountOfferTag", ({ type }) => type === DISCOUNT_TYPE.CategoryDiscount),
  needs("discountConditionItem", isUnder(Item)),
  needs("discountConditionTag", isUnder(Tag)),
  needs("discountConditionTotalPrice", isUnder(TotalPrice)),
];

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
    // For an item or a tag, one that was never entered counts as 1. It cannot be emptied, though.
    needs(
      "discountConditionItemQuantity",
      (offer) =>
        isUnder(Quantity)(offer) ||
        (isUnder(Item, Tag)(offer) && offer.discountConditionItemQuantity === null),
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
  discountConditionItem: "Item",
  discountConditionTag: "Tag",
  discountOfferPercentage: "Percentage",
  discountOfferAmount: "Amount",
  discountOfferQuantity: "Quantity",
  discountOfferItem: "Item",
  discountOfferTag: "Tag",
} as const;

/** How every number of an offer looks. */
export const OFFER_NUMBER = { isRequired: true, minValue: 0, placeholder: "1" } as const;

/** Records carry the ids of their tags twice. What the form shows for a missing value type is saved, too. */
export const completeOffer = <Record extends Offer>(offer: Record): Record => ({
  ...offer,
  discountOfferValueType: offer.discountOfferValueType ?? DEFAULT_VALUE_TYPE,
  tagIds: offer.tags?.flatMap(({ tagId }) => tagId || []) ?? [],
});
