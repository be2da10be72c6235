/*
 * Turns what was picked in the menu or the customer's panel into a line of the cart. `readSource`
 * first reduces each kind of input to the same few fields, then `buildCartItem` prices one unit,
 * adds the discount rows and passes the line through commission and reward points.
 * `computeLineTotal` and `settleDiscountLines` work out the same reduction separately, one for the
 * total and one for the rows, so a change to how discounts count has to be made in both. The
 * functions keep no state; each line gets a random id of its own.
 */
import { CATALOGUE_TYPE, PRICE_STRATEGY, VALUE_TYPE } from "../../../../contracts/catalogue.ts";
import { ITEM_PURPOSE } from "../../../../contracts/payments.ts";
import type { CatalogueVariant, DiscountedItem } from "../../../../contracts/records/CatalogueItem.ts";
import {
  type CartItem,
  type CartItemDiscount,
  CUSTOM_DISCOUNT_NAME,
} from "../../../../contracts/records/CheckoutCart.ts";
import { COMMISSION_SPLIT_TYPE } from "../../../../contracts/records/ItemCommission.ts";
import type { PaymentItem } from "../../../../contracts/records/Payment.ts";
import type { Service } from "../../../../contracts/records/Service.ts";
import { createRandomId } from "../../../core/values/createRandomId.ts";
import { isNullishNaNOrZero, sumOf } from "../../../core/values/numbers.ts";
import { applyItemCommission } from "../commission/applyItemCommission.ts";
import { applyRewardProgram } from "../commission/rewardPoints.ts";
import type { MenuItemInput } from "./MenuItemInput.ts";
import { toMoney } from "./money.ts";

/** A new line of one unit. It names the serving members, but none of them earns until ticked in the editor. */
export function buildCartItem({
  input,
  members,
}: {
  input: MenuItemInput;
  /**
   * Null or missing gives a line that names nobody.
   */
  members?: readonly { userId: string }[] | null;
}): CartItem {
  const { classification, service, product, voucher, orvellaPackage, redeemPackageId, option = {} } = input;
  const { commissionPattern, rewardProgram, variant } = option;
  // `record` is split off so that the spread into the line below does not carry the whole
  // catalogue record along.
  const { record = {}, ...source } = readSource(input);
  // Either sign is enough: the flag in the options, or a credit item that the customer holds. Such
  // a line costs nothing, but its `unitPrice` still shows the price.
  const isRedeemed = option.packageRedeem || input.redeemableCreditItem !== undefined;
  const subtotal = isRedeemed ? 0 : source.unitPrice || 0;
  const total = isRedeemed
    ? 0
    : computeLineTotal({
        unitPrice: subtotal,
        discountRate: record.discount,
        discountAmount: record.discountValue,
        quantity: 1,
      });
  // Null for each member marks that no share has been set yet.
  const membersSplitRatio = Object.fromEntries((members ?? []).map(({ userId }) => [userId, null]));
  const unassigned = { totalComms: 0, commsType: COMMISSION_SPLIT_TYPE.EQUAL, membersSplitRatio };

  // The order of the fields matters. `source` comes after `name` and `tags`, so its own values win
  // where it has them, and `currency` comes after `source` to fall back on the default.
  const item: CartItem = {
    cartItemId: createRandomId(),
    classification,
    name: record.name,
    tags: record.tags ?? [],
    ...source,
    currency: source.currency ?? option.defaultCurrency,
    purposeId: isRedeemed ? ITEM_PURPOSE.PACKAGE : getBuiltPurpose({ ...source, classification }),
    quantity: 1,
    discounts: settleDiscountLines({
      discounts: [toOwnDiscount(record, source.unitPrice)],
      unitPrice: source.unitPrice,
      quantity: 1,
    }),
    subtotal,
    totalDiscountAmount: subtotal - total,
    totalExcludingTax: total,
    variantId: variant?.id,
    variantName: variant?.name,
    service,
    product,
    voucher,
    orvellaPackage,
    redeemPackageId,
    commission: { totalComms: 0, sales: unassigned, services: unassigned },
    commissionSplitType:
      commissionPattern?.version === 2 ? COMMISSION_SPLIT_TYPE.EXACT : COMMISSION_SPLIT_TYPE.EQUAL,
  };
  // Reward points are applied to the line that the commission step returns, not to the bare one.
  return applyRewardProgram(applyItemCommission(item, commissionPattern), rewardProgram);
}

/** The purpose that a sold line has by its kind. It gets it back when it is no longer redeemed or kept for later. */
export function getBuiltPurpose({
  classification,
  topUpValue,
}: Pick<CartItem, "classification" | "topUpValue">): ITEM_PURPOSE | undefined {
  switch (classification) {
    case CATALOGUE_TYPE.PACKAGE:
      // `readSource` sets `topUpValue` for packages of type credit only. The test is for
      // undefined, so a credit package worth 0 is still a top-up.
      return topUpValue === undefined ? undefined : ITEM_PURPOSE.TOPUP;
    case CATALOGUE_TYPE.VOUCHER:
      return ITEM_PURPOSE.SAVE_VOUCHER_FOR_LATER;
    case CATALOGUE_TYPE.TOPUP:
      return ITEM_PURPOSE.TOPUP;
    case CATALOGUE_TYPE.TOPUP_CREDIT:
      return ITEM_PURPOSE.TOPUP_CREDIT;
    default:
      return undefined;
  }
}

/** The catalogue has no price for it until the cashier has named one or chosen a variant. */
export const isPriceOpen = (item: Pick<Service, "priceStrategy"> | undefined, hasVariant: boolean): boolean =>
  item?.priceStrategy === PRICE_STRATEGY.custom ||
  (item?.priceStrategy === PRICE_STRATEGY.varied && !hasVariant);

/** Undefined where the cashier has to name the price or to choose a variant. */
export function getServiceUnitPrice(
  service: Service | null | undefined,
  variant?: { price?: CatalogueVariant["price"] | number } | null,
): number | undefined {
  if (service?.priceStrategy === PRICE_STRATEGY.fixed) return service.price?.amount;
  if (service?.priceStrategy === PRICE_STRATEGY.free) return 0;
  // Covers the custom price too, and a varied one without its variant. Undefined differs from the
  // 0 of a free service.
  if (service?.priceStrategy !== PRICE_STRATEGY.varied || !variant) return undefined;
  return typeof variant.price === "number" ? variant.price : (variant.price?.amount ?? 0);
}

/** The discounts take no more than the price. */
export function computeLineTotal({
  unitPrice,
  discountRate,
  discountAmount,
  quantity,
}: {
  unitPrice?: number;
  /**
   * In percent.
   */
  discountRate?: number;
  /**
   * For one unit, since it is taken off before the quantity multiplies.
   */
  discountAmount?: number;
  quantity: number;
}): number {
  const price = unitPrice || 0;
  const lowered = price * (1 - (discountRate || 0) / 100) - (discountAmount || 0);
  // At 50 with 10 percent and 5 off, two units cost (45 - 5) * 2 = 80. At 10 with 15 off the
  // result stops at 0. A negative price has itself as the floor: -20 with 5 off stays -20.
  return Math.max(lowered, Math.min(price, 0)) * quantity;
}

/** Without the empty ones. What the catalogue takes off each unit follows the quantity. */
export const settleDiscountLines = ({
  discounts = [],
  unitPrice = 0,
  quantity = 0,
}: Pick<PaymentItem, "discounts" | "unitPrice" | "quantity">): CartItemDiscount[] =>
  discounts
    .filter(
      ({ discountName, discountRate, discountAmount, discountAmountPerUnit = discountAmount }) =>
        discountName && !(isNullishNaNOrZero(discountRate) && isNullishNaNOrZero(discountAmountPerUnit)),
    )
    .map((row) => {
      // Rows without an amount per unit, such as percentages, do not depend on the quantity here.
      if (row.discountAmountPerUnit === undefined) return row;
      // The absolute value keeps the cap positive for a negative price. With 3 off a unit price of
      // 2, four units give 2 * 4 = 8, not 12.
      const ofUnit = Math.min(row.discountAmountPerUnit, Math.abs(unitPrice));
      return { ...row, discountAmount: toMoney(ofUnit * quantity) };
    });

interface Source extends Pick<CartItem, "id" | "name" | "unitPrice" | "currency" | "tags" | "topUpValue"> {
  /** Gives the name, the tags and the catalogue's discount. */
  record?: DiscountedItem;
}

function readSource(input: MenuItemInput): Source {
  const { redeemableCreditItem: held, service, product, orvellaPackage, voucher, topUpValue } = input;
  const variant = input.option?.variant;
  // Comes before the classification, so a held item takes its name and price from the credit and
  // not from the catalogue. Without a `record` it brings no catalogue discount either.
  if (held) {
    const { id, name, unit_p_amount: unitPrice, unit_p_curr: currency } = held;
    return { id, name, unitPrice, currency, tags: (service ?? product)?.tags ?? [] };
  }
  switch (input.classification) {
    case CATALOGUE_TYPE.PACKAGE: {
      const { packageId, price_amount, price_currency, type, items } = orvellaPackage ?? {};
      // The credit may be worth more than it costs: two items of 30 and one of 50 give 110,
      // whatever `price_amount` is. Without `items` the price itself is the value.
      const value = items ? sumOf(items, (item) => (item.unit_p_amount ?? 0) * item.count) : price_amount;
      return {
        record: orvellaPackage,
        id: packageId,
        unitPrice: price_amount,
        currency: price_currency,
        ...(type === "credit" && { topUpValue: value ?? 0 }),
      };
    }
    case CATALOGUE_TYPE.PRODUCT:
      return {
        record: product,
        id: product?.productId,
        unitPrice: variant?.price?.amount ?? product?.price?.amount,
        currency: variant?.price?.currency ?? product?.price?.currency,
      };
    case CATALOGUE_TYPE.SERVICE:
      return {
        record: service,
        id: service?.serviceId,
        unitPrice: getServiceUnitPrice(service, variant),
        currency: service?.price?.currency,
      };
    case CATALOGUE_TYPE.VOUCHER: {
      // Older vouchers list their tags as plain ids.
      const tags: readonly (string | { tagId?: string } | null)[] = voucher?.tags ?? [];
      // Null entries and empty ids become an empty array, which `flatMap` drops.
      const tagIds = tags.flatMap((tag) => (typeof tag === "string" ? tag : tag?.tagId) || []);
      return { id: voucher?.voucherId, name: voucher?.name, unitPrice: 0, tags: tagIds };
    }
    case CATALOGUE_TYPE.TOPUP:
      // No record has an id for a top-up, so the classification serves as one.
      return { id: CATALOGUE_TYPE.TOPUP, name: "BalanceTopUp", unitPrice: topUpValue || 0 };
    case CATALOGUE_TYPE.TOPUP_CREDIT:
      return { id: CATALOGUE_TYPE.TOPUP_CREDIT, name: "CreditTopUp", unitPrice: topUpValue || 0 };
    default:
      return {};
  }
}

/** A percentage and an amount together become one amount, since an edit of the line keeps only one kind. */
function toOwnDiscount(
  { discount, discountValue, discountReason }: DiscountedItem,
  unitPrice = 0,
): CartItemDiscount {
  const own = { discountName: CUSTOM_DISCOUNT_NAME, discountReason };
  if (!discountValue) return { ...own, discountType: VALUE_TYPE.Percentage, discountRate: discount || 0 };
  // Not rounded: the whole line is, once.
  const discountAmountPerUnit = discountValue + (unitPrice * (discount || 0)) / 100;
  // At 80 with 10 percent and 5 off this gives 5 + 8 = 13 per unit, which matches the 67 that
  // `computeLineTotal` arrives at.
  return { ...own, discountType: VALUE_TYPE.Amount, discountAmountPerUnit };
}
