/*
 * Draws one service of a booking's cart as a tinted tile: its name, linked if there is an href,
 * then its variant and its facts, one line each. The texts come from the cart item; the catalogue
 * is asked only for the name of a variant that the item doesn't name itself.
 */
import clsx from "clsx";
import type { CSSProperties } from "react";
import type { BookingCartItem } from "../../../../contracts/records/Booking.ts";
import { useServices } from "../../../catalogue/records/useServices.ts";
import { Text } from "../../../design-system/typography/Text.tsx";
import { formatPrice } from "../../../payments/records/paymentTexts.ts";
import { useBusinessCurrency } from "../../../payments/records/useBusinessCurrency.ts";
import styles from "./pickers.module.css";
import { TileName } from "./TileName.tsx";
import { useServiceFacts } from "./useServiceFacts.ts";

export interface BookingServiceTileProps {
  item: BookingCartItem;
  href?: string | undefined;
}

export function BookingServiceTile({ item, href }: BookingServiceTileProps) {
  const { id, label, variantId, variantName, duration, price, slotCount: places, colorCode } = item;
  const currency = useBusinessCurrency();
  const writeFacts = useServiceFacts();
  const service = useServices().getServiceById(id);
  // Stays falsy if there is no variantId or the catalogue doesn't know it; the filter below then
  // drops the line.
  const variant =
    variantName || (variantId && service?.variants?.find((known) => known.id === variantId)?.name);
  // A missing price is passed on as it is, not formatted, and drops out of the line.
  const facts = writeFacts({ duration, price: price && formatPrice(price, currency), places });
  return (
    <div
      className={clsx(styles.serviceTile, styles.tinted)}
      style={{ "--tint": colorCode || undefined } as CSSProperties}
    >
      <TileName href={href}>{label}</TileName>
      {[variant, facts].filter(Boolean).map((line) => (
        <Text key={line} $preset="subtitle" $clampTextRow={1}>
          {line}
        </Text>
      ))}
    </div>
  );
}
