/*
 * Reduces a menu to what a member may see. An item must pass two separate tests, its visibility
 * level and its right to the page; groups are then filtered again from within by the same
 * function.
 */
import { PERMISSION_KEY, PERMISSION_LEVEL } from "../../../contracts/permissions.ts";
import { NAV_VISIBILITY_LEVEL } from "../../core/addresses/NAV_VISIBILITY_LEVEL.ts";
import { ROUTE_METADATA } from "../../core/addresses/ROUTE_METADATA.ts";
import { ROUTES } from "../../core/addresses/ROUTES.ts";
import { findPageLevel } from "../../core/permissions/accessLevels.ts";
import type { EvaluatedPermission } from "../../core/permissions/EvaluatedPermission.ts";
import { isNavGroup, type NavItem } from "./NavItem.ts";

/** Leaves out what the member may not see, and groups in which nothing is left. */
export function filterNavItems(items: readonly NavItem[], permission: EvaluatedPermission): NavItem[] {
  return items
    .filter(({ href }) => isVisible(href, permission) && isAllowed(href, permission))
    .flatMap((item) => {
      if (!isNavGroup(item)) return item;
      // A group that fails its own tests never gets here, so its items are hidden with it. The
      // copy below leaves the caller's items unchanged.
      const subItems = filterNavItems(item.subItems ?? [], permission);
      return subItems.length > 0 ? { ...item, subItems } : [];
    });
}

function isVisible(href: ROUTES, { isOrgAdmin, isBranchAdmin }: EvaluatedPermission): boolean {
  switch (ROUTE_METADATA[href].visibilityLevel) {
    case NAV_VISIBILITY_LEVEL.ORG_ADMIN_ONLY:
      return isOrgAdmin;
    case NAV_VISIBILITY_LEVEL.BRANCH_ADMIN_AND_ABOVE:
      return isBranchAdmin;
    default:
      return true;
  }
}

function isAllowed(href: ROUTES, permission: EvaluatedPermission): boolean {
  const key = ROUTE_METADATA[href].resourceType;
  // Without an argument this asks about the item's own resource.
  const canView = (name = key) => findPageLevel(name, permission) >= PERMISSION_LEVEL.VIEW;
  // The menu is stricter than the page, which also opens for whoever sees all reports.
  const seesDay = permission.permissions?.report_daily_view === true;
  if (key === PERMISSION_KEY.report_daily_view) return seesDay;
  // Any of three rights keeps the reports group. With only reporting_self it stays, and the filter
  // then leaves the member's commission report in it.
  if (href === ROUTES.REPORTS) return canView() || canView(PERMISSION_KEY.reporting_self) || seesDay;
  return canView();
}
