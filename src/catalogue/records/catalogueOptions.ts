// What pickers show of the catalogue's records.
import { PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { CatalogueItem, CatalogueVariant } from "../../../contracts/records/CatalogueItem.ts";
import type { CataloguePackage } from "../../../contracts/records/CataloguePackage.ts";
import type { Price } from "../../../contracts/records/Price.ts";
import type { Product } from "../../../contracts/records/Product.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import type { Offer } from "../../../contracts/records/Voucher.ts";
import { getCurrencySymbol } from "../../../rules/currencies.ts";
import { formatHtmlString } from "../../core/values/htmlTexts.ts";
import { roundTo2 } from "../../core/values/numbers.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";

/** Described as "1 hour | RM 45.00 | 1 pax"; what a service does not say is left out. */
export function toServiceOption(
  service: Service,
  businessCurrency: string | undefined,
  durationText: string,
) {
  // Both fields may be missing; the parts below turn a missing one into an empty text.
  const { price, slotsPerBooking } = service;
  // The order here is the order shown. A price of 45 without a currency takes the symbol of the
  // business's currency, and a slotsPerBooking of 0 is left out like a missing one.
  const parts = [
    durationText,
    writePrice(price, getCurrencySymbol(price?.currency || businessCurrency)),
    slotsPerBooking ? `${slotsPerBooking} pax` : "",
  ];
  // An inactive service stays in the list as a disabled option, and filter(Boolean) drops empty
  // parts so that no separator stands alone.
  return {
    ...toOption(service, service.serviceId),
    isDisabled: isInactive(service),
    description: parts.filter(Boolean).join(" | "),
  };
}

/**
 * Variants without an id are dropped first, since toOption would give them all the same value "-".
 * Their price shows the upper-cased currency code, as in "MYR 45.00", and not a symbol; a variant
 * without a price gets an empty description.
 */
export function toVariantOptions(variants: readonly CatalogueVariant[] = [], language: string) {
  const options = variants
    .filter(({ id }) => id)
    .map((variant) => ({
      ...toOption(variant, variant.id),
      description: writePrice(variant.price, variant.price?.currency?.toUpperCase()),
    }));
  return sortByLabel(options, language);
}

/**
 * A product of varied price is described by its cheapest variant, so findLowestPrice has to run
 * before describeSale.
 */
export const toProductOption = (product: Product, businessCurrency: string | undefined) => ({
  ...toOption(product, product.productId),
  ...describeSale(product, findLowestPrice(product), businessCurrency),
  details: product.description2,
  isDisabled: isInactive(product),
});

/**
 * A package keeps amount and currency in two flat fields, which are put together here into the
 * shape describeSale reads. The description passes through formatHtmlString, which turns
 * "<b>Ten</b> cuts" into "Ten cuts". The flag is named disabled here, while products, services and
 * offers carry isDisabled.
 */
export const toPackageOption = (offered: CataloguePackage, businessCurrency: string | undefined) => ({
  ...toOption(offered, offered.packageId),
  ...describeSale(
    offered,
    { amount: offered.price_amount, currency: offered.price_currency },
    businessCurrency,
  ),
  details: formatHtmlString(offered.description),
  disabled: isInactive(offered),
});

/**
 * Returns the product's own price unless its strategy is varied and it has variants.
 */
function findLowestPrice({ priceStrategy, price, variants = [] }: Product): Price | undefined {
  // The check for an empty list matters because Math.min() without arguments gives Infinity.
  if (priceStrategy !== PRICE_STRATEGY.varied || variants.length === 0) return price;
  // Only the amount is replaced; the currency stays that of the product. Variants at 30 and 20
  // give an amount of 20.
  return { ...price, amount: Math.min(...variants.map((variant) => variant.price?.amount ?? 0)) };
}

/**
 * The caller passes the id, as discounts and vouchers keep theirs under different names.
 */
export const toOfferOption = <Item extends Offer>(offer: Item, id: string) => ({
  ...toOption(offer, id),
  isDisabled: isInactive(offer),
  description: offer.description,
});

/**
 * Common core of the options. The whole record travels along as data, and || also replaces an
 * empty name or id with "-".
 */
const toOption = <Data extends { name?: string }>(data: Data, id: string) => ({
  data,
  label: data.name || "-",
  value: id || "-",
});

/**
 * Only the exact value "inactive" disables; a record without a status counts as active.
 */
const isInactive = ({ status }: Pick<CatalogueItem, "status">) => status === "inactive";

/** Described as "fab2223 | RM 12.50". */
function describeSale(
  { reference }: CatalogueItem,
  price: Price | undefined,
  businessCurrency: string | undefined,
) {
  // The product's or package's own currency goes before that of the business. A missing amount
  // becomes 0, so a sale always has a number as its price.
  const [amount, currency] = [price?.amount ?? 0, price?.currency || businessCurrency || ""];
  const priceText = writePrice({ amount }, getCurrencySymbol(currency));
  const description = reference ? `${reference} | ${priceText}` : priceText;
  // Here amount is the quantity, starting at 1, while price holds the money.
  return { amount: 1, note: "-", description, price: amount, currency };
}

/**
 * An undefined amount gives an empty text, but 0 is written out as "0.00". With "RM" as currency,
 * 12.5 becomes "RM 12.50".
 */
const writePrice = (price: Price | undefined, currency = ""): string =>
  price?.amount === undefined ? "" : `${currency} ${roundTo2(price.amount).toFixed(2)}`;

/** For commission patterns and reward programmes. */
export const toRulesOption = <Rules extends { name?: string; description?: string }>(
  rules: Rules,
  id: string,
) => ({
  ...toOption(rules, id),
  details: rules.description,
  amount: 1,
  note: "-",
  description: rules.description ?? "",
});
