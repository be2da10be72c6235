// What a tile says about its price.
import i18next from "i18next";
import { PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { CatalogueItem, CatalogueVariant } from "../../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { findLowestPrice, getVariantPrice } from "../../catalogue/records/variantPrices.ts";
import { formatAmount, formatMoney } from "../../core/money/formatMoney.ts";
import { computeLineTotal } from "./cart/buildCartItem.ts";

/**
 * `newPriceString` is left out, not set to an empty string, when there is no discount. PriceLabel
 * relies on that to choose between one price and a struck-through pair.
 */
export interface PriceTexts {
  defaultPriceString: string;
  /** The price after the item's own discount. */
  newPriceString?: string;
}

type Currency = string | undefined;

/**
 * One object is shared by the calls that lack an item or a variant, so a caller must not change
 * the result in place.
 */
const NO_PRICE: PriceTexts = { defaultPriceString: "" };

export function getServicePriceLabel(service: Service | undefined, currency: Currency): PriceTexts {
  // Custom and free pricing are settled here, before the shared path, because getProductPriceLabel
  // tests for varied pricing only and would format an amount.
  if (service?.priceStrategy === PRICE_STRATEGY.custom) {
    // `||` instead of `??`, so that an empty message falls back to the translated text too.
    return { defaultPriceString: service.customMessage || i18next.t("CustomPricing") };
  }
  if (service?.priceStrategy === PRICE_STRATEGY.free) return { defaultPriceString: i18next.t("Free") };
  // A missing service passes both tests above and ends up here, where it gets NO_PRICE.
  return getProductPriceLabel(service, currency);
}

export function getProductPriceLabel(item: Product | Service | undefined, currency: Currency): PriceTexts {
  if (!item) return NO_PRICE;
  // Fixed prices leave here, so the lines below deal with varied pricing only. An item without a
  // price hands on undefined as its amount.
  if (item.priceStrategy !== PRICE_STRATEGY.varied) return describePrice(item, item.price?.amount, currency);
  // Must come before findLowestPrice, which needs at least one variant to give a meaningful "from"
  // price.
  if (!item.variants?.length) return { defaultPriceString: i18next.t("PriceVaries") };
  return {
    defaultPriceString: i18next.t("FromPrice", { price: formatMoney(findLowestPrice(item), currency) }),
  };
}

export const getPackagePriceLabel = (item: CataloguePackage | undefined, currency: Currency): PriceTexts =>
  item ? describePrice(item, item.price_amount, currency) : NO_PRICE;

/**
 * The price is the variant's, but the discount comes from the item it belongs to.
 */
export const getVariantPriceLabel = (
  item: CatalogueItem | undefined,
  variant: CatalogueVariant | undefined,
  currency: Currency,
): PriceTexts => (item && variant ? describePrice(item, getVariantPrice(variant), currency) : NO_PRICE);

function describePrice(item: CatalogueItem, unitPrice: number | undefined, currency: Currency): PriceTexts {
  const defaultPriceString = formatMoney(unitPrice, currency);
  // A discount of 0 counts as none, for the rate as well as the amount, so no struck-through price
  // appears beside an equal one.
  if (!item.discount && !item.discountValue) return { defaultPriceString };
  // Quantity 1 makes the line total the price of a single unit. Going through computeLineTotal
  // keeps the tile in step with that function's sums.
  const line = { unitPrice, discountRate: item.discount, discountAmount: item.discountValue, quantity: 1 };
  return { defaultPriceString, newPriceString: formatAmount(computeLineTotal(line), currency) };
}
