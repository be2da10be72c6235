import { matchPath } from "react-router";
import { getMainNavItems } from "./getMainNavItems.ts";
import { getSettingsNavItems } from "./getSettingsNavItems.ts";
import { getNavPath, type NavItem } from "./NavItem.ts";

/** Both by their paths. */
export interface NavSelection {
  selectedMenuItem: string | null;
  selectedSubMenuItem: string | null;
}

/** The first item of a tree that holds the address; what an item holds goes before the item itself. */
export function resolveSelectedNavItem(
  pathname: string,
  branchId?: string | null,
  view: "main" | "settings" = "main",
): NavSelection {
  const holdsAddress = (item: NavItem) =>
    matchPath({ path: getNavPath(item), end: false }, pathname) !== null;
  for (const item of view === "settings" ? getSettingsNavItems(branchId) : getMainNavItems()) {
    const subItem = item.subItems?.find(holdsAddress);
    if (subItem) return { selectedMenuItem: item.href, selectedSubMenuItem: getNavPath(subItem) };
    if (holdsAddress(item)) return { selectedMenuItem: getNavPath(item), selectedSubMenuItem: null };
  }
  return { selectedMenuItem: null, selectedSubMenuItem: null };
}
