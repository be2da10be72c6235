// What the forms of services, products and packages check and send alike.

import * as z from "zod/mini";
import { PRICE_STRATEGY, VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type {
  CatalogueItem,
  CatalogueVariant,
  DiscountedItem,
} from "../../../../contracts/records/CatalogueItem.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import type { AssetPurpose } from "../../../../contracts/services/AssetCalls.ts";
import { type JoinRules, joinAsOneValue, joinBranches } from "../../../core/services/recordChanges.ts";
import { filled } from "../../../design-system/forms/textRules.ts";
import { across, EMPTY, text } from "../details/fieldRules.ts";

const NOT_BELOW_ZERO = { error: "FieldNotBelowZero" };

export const amount = z.nullish(z.number().check(z.nonnegative(NOT_BELOW_ZERO)));

export const ITEM_RULES = {
  businessId: filled,
  status: z.nullish(z.enum(["active", "inactive"])),
  reference: text,
  description: text,
  colorCode: text,
  tags: z.nullish(z.array(z.string())),
  availBranches: z.nullish(z.array(z.string())),
};

const price = z.nullish(z.looseObject({ amount }));

export const PRICED_RULES = {
  price,
  variants: z.nullish(z.array(z.looseObject({ price }))),
  discountType: z.nullish(z.enum(VALUE_TYPE)),
  discount: z.nullish(z.number()),
  discountValue: z.nullish(z.number()),
  discountReason: text,
};

interface Varied {
  priceStrategy?: unknown;
  variants?: readonly { price?: { amount?: unknown } | null }[] | null;
}

/** The till sells a variant at its own price. */
const checkVariantPrices = z.superRefine<Varied>(
  ({ priceStrategy, variants }, context) => {
    if (priceStrategy !== PRICE_STRATEGY.varied) return;
    variants?.forEach((variant, index) => {
      if (typeof variant.price?.amount === "number") return;
      context.addIssue({
        code: "custom",
        path: ["variants", index, "price", "amount"],
        message: "EachVariantNeedsPrice",
      });
    });
  },
  { when: () => true },
);

export const PRICE_CHECKS = [
  checkVariantPrices,
  // A price that nobody entered would be charged as 0.
  across<Pick<Service, "priceStrategy" | "price">>(
    "price.amount",
    EMPTY.error,
    ({ priceStrategy, price }) =>
      (priceStrategy ?? PRICE_STRATEGY.fixed) !== PRICE_STRATEGY.fixed || typeof price?.amount === "number",
  ),
  // Only the figure on the screen can be wrong: the other one is saved as 0.
  across<DiscountedItem>(
    "discount",
    "FieldFrom0To100",
    ({ discountType, discount = 0 }) =>
      discountType !== VALUE_TYPE.Percentage || (discount >= 0 && discount <= 100),
  ),
  across<DiscountedItem>(
    "discountValue",
    NOT_BELOW_ZERO.error,
    ({ discountType, discountValue = 0 }) => discountType !== VALUE_TYPE.Amount || discountValue >= 0,
  ),
];

/** What two people have edited in one item. */
export const ITEM_JOINS = {
  tagsFull: { idOf: ({ tagId }) => tagId },
  // One picture takes the place of the other.
  imageUrls: joinAsOneValue,
  availBranches: joinBranches,
} satisfies JoinRules<CatalogueItem>;

/** Only the strategy "varied" has a price list. */
export const PRICED_JOINS = {
  ...ITEM_JOINS,
  variants: { idOf: ({ id }: CatalogueVariant) => id, kind: "priceStrategy" },
} satisfies JoinRules<Service>;

/** How errors call the fields. */
export const ITEM_FIELD_NAMES = {
  name: "Name",
  status: "Status",
  type: "Type",
  price: "DefaultPrice",
  price_amount: "DefaultPrice",
  priceStrategy: "PricingStrategy",
  variants: "Variants",
  discount: "DiscountPerc",
  discountValue: "DiscountAmount",
  duration: "ServiceDuration",
  slotsPerBooking: "SlotsPerBooking",
  typedCounts: "StockLevel",
  items: "Item",
} as const;

export const picturesFor = (purpose: AssetPurpose) =>
  ({ image: { purpose, addressField: "imageUrls", isList: true, isDispensable: true } }) as const;

/** Records carry the ids of their tags twice. One that has the ids alone keeps them. */
export const withTags = <Item extends CatalogueItem>(item: Item): Item => ({
  ...item,
  tags: item.tagsFull?.map(({ tagId }) => tagId) ?? item.tags ?? [],
});

/** The checkout takes off both figures, so the one that is not chosen is 0. */
export function withOnePromotion<Item extends DiscountedItem>(item: Item): Item {
  if (item.discountType === VALUE_TYPE.Percentage) return { ...item, discountValue: 0 };
  return item.discountType === VALUE_TYPE.Amount ? { ...item, discount: 0 } : item;
}
