import type { LandingPageWidgetData } from "../../../../../../contracts/records/LandingPageWidget.ts";
import type { Service } from "../../../../../../contracts/records/Service.ts";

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
  const promotionalItems = [...reasons].map(([serviceId, reason], displayOrder) => ({
    serviceId,
    discountReason: reason.slice(0, LONGEST_DISCOUNT_REASON),
    displayOrder,
  }));
  return { promotionalItems, isActive: old.isActive ?? true };
}
