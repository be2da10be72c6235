/*
 * Combines an item with its route's metadata: label and icon follow href, while the path prefers
 * actualHref.
 */
import type { TFunction } from "i18next";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import { getNavPath, type NavItem } from "./NavItem.ts";

/** What a menu shows of an item. */
export function describeNavItem(item: NavItem, t: TFunction) {
  const { labelKey, iconKey, newFeature = false } = ROUTE_METADATA[item.href];
  return { path: getNavPath(item), label: t(labelKey), iconKey, newFeature };
}
