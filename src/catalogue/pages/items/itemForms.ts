// What the forms of services, products and packages check and send alike. Stored fields may be null.
import * as z from "zod/mini";
import { VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import type { CatalogueItem, DiscountedItem } from "../../../../contracts/records/CatalogueItem.ts";
import type { AssetPurpose } from "../../../../contracts/services/AssetCalls.ts";

export const EMPTY = { error: "FieldCannotBeEmpty" };
const NOT_BELOW_ZERO = { error: "FieldNotBelowZero" };

export const filled = z.string(EMPTY).check(z.minLength(1, EMPTY));
export const text = z.nullish(z.string());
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

/** A rule over several fields, which speaks up even while others are wrong. */
export const across = <Values>(path: string, error: string, holds: (values: Values) => boolean) =>
  z.refine<unknown>((values) => holds(values as Values), { path: [path], error, when: () => true });

/** Only the figure on the screen can be wrong: the other one is saved as 0. */
export const PROMOTION_CHECKS = [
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
  stk_totalAmount: "StockLevel",
  items: "Item",
} as const;

export const picturesFor = (purpose: AssetPurpose) => ({
  image: { purpose, toFields: (address: string) => ({ imageUrls: [address] }), isDispensable: true },
});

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
