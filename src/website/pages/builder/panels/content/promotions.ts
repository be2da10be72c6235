import type { LandingPageWidgetData } from "../../../../../../contracts/records/LandingPageWidget.ts";
import type { Service } from "../../../../../../contracts/records/Service.ts";
import { joinParts } from "../../../../../core/services/recordChanges.ts";

export const LONGEST_DISCOUNT_REASON = 60;

/** Has a discount, and can be booked online. */
export const canBePromoted = ({ discount = 0, discountValue = 0, visibleOnline }: Service): boolean =>
  (discount > 0 || discountValue > 0) && visibleOnline === true;

type Promotions = Partial<LandingPageWidgetData["promotional-section"]>;

/** By the ids of the services, in their order. Those that can no longer be promoted stay among them. */
export const readDiscountReasons = ({ promotionalItems = [] }: Promotions) =>
  new Map(promotionalItems.map(({ serviceId, discountReason }) => [serviceId, discountReason ?? ""]));

export function rebuildPromotions(old: Promotions, change: (reasons: Map<string, string>) => unknown) {
  const reasons = readDiscountReasons(old);
  change(reasons);
  return { promotionalItems: inPlaces(listReasons(reasons)), isActive: old.isActive ?? true };
}

/** What two people have edited. The places follow from the order. */
export function joinPromotions(before: Items, stored: Items, typed: Items) {
  const read = (promotionalItems: Items) => listReasons(readDiscountReasons({ promotionalItems }));
  return inPlaces(joinParts(read(before), read(stored), read(typed), { idOf: ({ serviceId }) => serviceId }));
}

type Items = Promotions["promotionalItems"];

const listReasons = (reasons: ReadonlyMap<string, string>) =>
  [...reasons].map(([serviceId, reason]) => ({
    serviceId,
    discountReason: reason.slice(0, LONGEST_DISCOUNT_REASON),
  }));

const inPlaces = <Item extends object>(items: readonly Item[]) =>
  items.map((item, displayOrder) => ({ ...item, displayOrder }));
