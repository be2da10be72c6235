import type { PRICE_STRATEGY } from "../catalogue.ts";
import type { CatalogueVariant, DiscountedItem } from "./CatalogueItem.ts";
import type { Price } from "./Price.ts";

export interface Service extends DiscountedItem {
  /** "create" on a record that is not saved yet. */
  serviceId: string;
  /** Only on records of earlier editions, which knew several kinds. */
  type?: string;
  /** ISO 8601. */
  duration?: string;
  /** How many of the branch's slots one booking takes. */
  slotsPerBooking?: number;
  visibleOnline?: boolean;
  priceStrategy?: PRICE_STRATEGY;
  price?: Price;
  variants?: CatalogueVariant[];
  /** Tells the price of a service with the strategy "custom". */
  customMessage?: string;
  dependsOnBranch?: boolean;
  /** How many bookings of the service may run at once; of a class, how many guests. */
  dependsOnServiceSlot?: number | null;
  /** One of these members has to be free. */
  dependsOnMembers?: string[] | null;
}
