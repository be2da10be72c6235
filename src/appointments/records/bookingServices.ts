// The services of a booking: how they get into its cart, and what they come to.
import type { TFunction } from "i18next";
import { PRICE_STRATEGY } from "../../../contracts/catalogue.ts";
import type { BookingCartItem } from "../../../contracts/records/Booking.ts";
import type { Service } from "../../../contracts/records/Service.ts";
import { toCartItem } from "../../../rules/visitEntries.ts";
import { formatMoney } from "../../core/money/formatMoney.ts";
import { addDuration, parseDuration, sumDurationStrings } from "../../core/time/durations.ts";
import { toTimestamp } from "../../core/time/timeValues.ts";

export const NO_DURATION = "PT0S";

/** As the catalogue has it today. What that no longer offers stays as it was booked. */
export function renewBookedService(item: BookingCartItem, service: Service | null): BookingCartItem {
  const variant = service?.variants?.find(({ id }) => id === item.variantId);
  const isOffered = service && (variant || !item.variantId);
  return isOffered ? { ...item, ...toCartItem(service, variant) } : item;
}

/** Services are done one after the other. A duration that cannot be read makes the sum unknown, which is none. */
export function sumCartDuration(items: readonly BookingCartItem[] | undefined): string {
  try {
    return sumDurationStrings(items?.map(({ duration }) => duration) ?? []);
  } catch {
    return NO_DURATION;
  }
}

/** A visit lasts as long as its services. Undefined if their length is unknown. */
function findServicesEnd(
  startTime: number,
  items: readonly BookingCartItem[] | undefined,
  timeZone: string,
): number | undefined {
  const duration = sumCartDuration(items);
  if (duration === NO_DURATION) return undefined;
  return toTimestamp(addDuration(startTime, parseDuration(duration), timeZone));
}

/**
 * Services that come or go change a visit's length by their own: what was set by hand beside them stays. Without any
 * before, it lasts as long as they do. Undefined if their length is unknown.
 */
export function moveServicesEnd(
  { startTime, endTime }: { startTime: number; endTime: number | null },
  before: readonly BookingCartItem[] | undefined,
  items: readonly BookingCartItem[] | undefined,
  timeZone: string,
): number | undefined {
  const [oldEnd, end] = [before, items].map((list) => findServicesEnd(startTime, list, timeZone));
  const moved = endTime && oldEnd && end ? endTime + end - oldEnd : 0;
  return moved > startTime ? moved : end;
}

export function formatServicePrice(t: TFunction, service: Service, businessCurrency?: string): string {
  const { priceStrategy, price, variants = [], customMessage } = service;
  const currency = businessCurrency || price?.currency;
  switch (priceStrategy) {
    case PRICE_STRATEGY.custom:
      return customMessage || "-";
    case PRICE_STRATEGY.fixed:
      return formatMoney(price?.amount, currency);
    case PRICE_STRATEGY.varied: {
      const lowest = Math.min(...variants.map((variant) => variant.price?.amount ?? 0));
      return variants.length > 0 ? `${t("from")} ${formatMoney(lowest, currency)}` : "-";
    }
    default:
      return t("free");
  }
}
