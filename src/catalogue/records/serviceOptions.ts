// What pickers show of services and their variants.
import type { CatalogueVariant } from "../../../contracts/records/CatalogueItem.ts";
import type { Price } from "../../../contracts/records/Price.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { getCurrencySymbol } from "../../core/money/currencies.ts";
import { roundTo2 } from "../../core/values/numbers.ts";
import { sortByLabel } from "../../core/values/sortByLabel.ts";

/**
 * The description is always a string, empty when there is nothing to tell.
 */
interface CatalogueOption<Data> {
  data: Data;
  label: string;
  value: string;
  description: string;
}

export interface ServiceOption extends CatalogueOption<Service> {
  isDisabled: boolean;
}

export interface ServiceWording {
  /** Of the business, for prices that name none. */
  currency: string | undefined;
  /**
   * Supplied by the caller, so this code needs no translations of its own. It is also called
   * without a duration and should then return an empty text, which describeService leaves out.
   */
  writeDuration: (duration: string | undefined) => string;
  language: string;
}

/**
 * Inactive services stay in the list, disabled. A service without a name is labelled "-" before
 * sorting, so it is sorted by that sign.
 */
export function toServiceOptions(services: readonly Service[], wording: ServiceWording): ServiceOption[] {
  const options = services.map((service) => ({
    data: service,
    isDisabled: service.status === "inactive",
    label: service.name || "-",
    value: service.serviceId,
    description: describeService(service, wording),
  }));
  return sortByLabel(options, wording.language);
}

/**
 * A missing list gives no options. The price is written with the variant's own currency code in
 * capitals, as in "MYR 45.00"; the business's currency is not consulted.
 */
export function toVariantOptions(
  variants: readonly CatalogueVariant[] = [],
  language: string,
): CatalogueOption<CatalogueVariant>[] {
  // A variant without an id could not be told apart once chosen, so it is dropped.
  const options = variants
    .filter(({ id }) => id)
    .map((variant) => ({
      data: variant,
      label: variant.name || "-",
      value: variant.id,
      description: writePrice(variant.price, variant.price?.currency?.toUpperCase()),
    }));
  return sortByLabel(options, language);
}

/** As "1 hour | RM 45.00 | 1 pax"; what a service does not say is left out. */
function describeService({ duration, price, slotsPerBooking }: Service, wording: ServiceWording): string {
  // With a duration of one hour, a price of 45, a business currency that shows as "RM" and one
  // slot, the parts are "1 hour", "RM 45.00" and "1 pax".
  const parts = [
    wording.writeDuration(duration),
    writePrice(price, getCurrencySymbol(price?.currency || wording.currency)),
    slotsPerBooking ? `${slotsPerBooking} pax` : "",
  ];
  // Empty parts go before joining; otherwise a service without a price would read "1 hour |  | 1
  // pax".
  return parts.filter((part) => part !== "").join(" | ");
}

/**
 * Tests for undefined and not for a falsy amount, so a free service still shows "0.00" after its
 * currency.
 */
const writePrice = (price: Price | undefined, currency = ""): string =>
  price?.amount === undefined ? "" : `${currency} ${roundTo2(price.amount).toFixed(2)}`;
