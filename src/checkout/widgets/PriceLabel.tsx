/*
 * Shows a price as it is, or struck through and followed by the new one when there is a discount.
 */
import type { PriceTexts } from "../records/priceLabels.ts";

export type PriceLabelProps = PriceTexts;

export function PriceLabel({ defaultPriceString, newPriceString }: PriceLabelProps) {
  if (newPriceString === undefined) return defaultPriceString;
  return (
    <>
      <s>{defaultPriceString}</s> {newPriceString}
    </>
  );
}
