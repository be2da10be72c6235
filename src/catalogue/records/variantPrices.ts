// The prices of services and products that come in variants.
import { PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { CatalogueVariant } from "../../../contracts/records/CatalogueItem.ts";
import { getAmount } from "../../core/money/formatMoney.ts";

export const getVariantPrice = ({ price }: CatalogueVariant): number => getAmount(price) ?? 0;

interface Varied {
  priceStrategy?: PRICE_STRATEGY;
  variants?: readonly CatalogueVariant[];
}

/** Undefined for an item with a price of its own, and for one without variants. */
export const findLowestPrice = ({ priceStrategy, variants = [] }: Varied): number | undefined =>
  priceStrategy === PRICE_STRATEGY.varied && variants.length > 0
    ? Math.min(...variants.map(getVariantPrice))
    : undefined;
