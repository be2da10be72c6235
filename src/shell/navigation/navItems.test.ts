/*
 * Checks the menus as people with different rights see them, and which entry an address marks.
 * Menus are compared as outlines of route names, where a group is an array that starts with its
 * own name. The filter tests go through the real route metadata, so a change there can alter the
 * expected lists.
 */
import { expect, test } from "vitest";
import { ROUTES, type RouteName } from "../../core/addresses/ROUTES.ts";
import {
  DEFAULT_EVALUATED_PERMISSION,
  type EvaluatedPermission,
  FULL_PERMISSIONS,
} from "../../core/permissions/EvaluatedPermission.ts";
import { filterNavItems } from "./filterNavItems.ts";
import { getMainNavItems } from "./getMainNavItems.ts";
import { getSettingsNavItems } from "./getSettingsNavItems.ts";
import type { NavItem } from "./NavItem.ts";
import { resolveSelectedNavItem } from "./resolveSelectedNavItem.ts";

/**
 * Starts from the default permission, so each case names only what differs from it.
 */
const describe = (rest: Partial<EvaluatedPermission>): EvaluatedPermission => ({
  ...DEFAULT_EVALUATED_PERMISSION,
  ...rest,
});
/**
 * FULL_PERMISSIONS does not grant the daily report, and being an administrator does not make up
 * for it.
 */
const OWNER = describe({ isOrgAdmin: true, isBranchAdmin: true, permissions: FULL_PERMISSIONS });
const SERVES_CUSTOMERS = describe({ permissions: { booking_self: 1, reporting_self: 1 } });

/**
 * ROUTES turned round, from path to name, so that failures show readable names.
 */
const ROUTE_NAMES = Object.fromEntries(Object.entries(ROUTES).map(([name, path]) => [path, name]));
const nameOf = ({ href }: NavItem) => ROUTE_NAMES[href] as RouteName;

/** A name for each item, and the names in it for a group. */
const outline = (items: NavItem[]) =>
  items.map((item) => (item.subItems ? [nameOf(item), ...item.subItems.map(nameOf)] : nameOf(item)));

/**
 * What remains for somebody without any rights; the other expected menus are built from it.
 */
const WITHOUT_RIGHTS = [
  "DASHBOARD",
  ["MARKETING", "MARKETING_CAMPAIGN", "MARKETING_CAMPAIGN_ATTRIBUTION"],
  "CUSTOMER_SUPPORT",
  "HELPS_MAIN",
  "SETTINGS",
];
const APPOINTMENTS = ["APPOINTMENTS", "APPOINTMENTS_CALENDAR", "APPOINTMENTS_SUMMARY", "APPOINTMENTS_TABLE"];

// toSpliced inserts each array as one nested entry. For the member who serves customers,
// appointments go in at 1, which moves marketing to 2, and reports then go in at 3, right behind
// it.
test.each<[who: string, permission: EvaluatedPermission, menu: unknown[]]>([
  ["nobody knows yet", DEFAULT_EVALUATED_PERMISSION, WITHOUT_RIGHTS],
  ["an empty record of rights", describe({ permissions: {} }), WITHOUT_RIGHTS],
  [
    "somebody who serves customers",
    SERVES_CUSTOMERS,
    WITHOUT_RIGHTS.toSpliced(1, 0, APPOINTMENTS).toSpliced(3, 0, ["REPORTS", "REPORTS_MEMBER_COMMISSION"]),
  ],
  [
    "somebody at the till",
    describe({ permissions: { pos: true, payment_self: 1, report_daily_view: true, expenses: 1 } }),
    [
      "DASHBOARD",
      ["CHECKOUT", "CHECKOUT_CARTS", "CHECKOUT_MENU"],
      ...WITHOUT_RIGHTS.slice(1, 2),
      ["TRANSACTIONS", "PAYMENTS_OVERVIEW", "PAYMENTS"],
      "INVOICE",
      ["EXPENSES", "EXPENSES_OVERVIEW", "EXPENSES_LIST", "EXPENSES_TEMPLATES"],
      ["REPORTS", "REPORTS_DAY", "EXPENSES_REPORTS"],
      ...WITHOUT_RIGHTS.slice(2),
    ],
  ],
  [
    "the owner, whose rights do not speak of the end of the day",
    OWNER,
    outline(getMainNavItems()).map((entry) =>
      Array.isArray(entry) ? entry.filter((name) => name !== "REPORTS_DAY") : entry,
    ),
  ],
])("the menu of %s", (_who, permission, menu) => {
  expect(outline(filterNavItems(getMainNavItems(), permission))).toEqual(menu);
});

// The branch's administrator has the same permissions as the owner yet sees no more than a member,
// since isOrgAdmin is false. Only top-level names are compared here.
test.each<[who: string, permission: EvaluatedPermission, menu: RouteName[]]>([
  ["a member", SERVES_CUSTOMERS, ["ALL_SETTINGS", "SETTINGS_DEVICE", "SETTINGS_ACCOUNT"]],
  [
    "a branch's administrator",
    describe({ isBranchAdmin: true, permissions: FULL_PERMISSIONS }),
    ["ALL_SETTINGS", "SETTINGS_DEVICE", "SETTINGS_ACCOUNT"],
  ],
  ["the owner", OWNER, getSettingsNavItems().map(nameOf)],
])("the settings of %s", (_who, permission, menu) => {
  expect(filterNavItems(getSettingsNavItems("b1"), permission).map(nameOf)).toEqual(menu);
});

test("a group of settings is empty when it does not exist or holds nothing", () => {
  const listGroup = (href: string) => getSettingsNavItems("b1", href).map(nameOf);
  expect(listGroup(ROUTES.SETTINGS_CUSTOMERS)).toEqual(["SETTINGS_CUSTOMERS_ATTRIBUTES"]);
  // The device settings exist but have no subItems, and the other address is not in the tree; both
  // must give an empty list.
  expect([ROUTES.SETTINGS_DEVICE, "/nowhere"].flatMap(listGroup)).toEqual([]);
});

test("whoever sees all reports need not see their own", () => {
  // Reports come third, after the dashboard and marketing. The member's commission report must be
  // missing, because it needs reporting_self.
  const [, , reports] = filterNavItems(getMainNavItems(), describe({ permissions: { reporting: 1 } }));
  expect(reports?.subItems?.map(nameOf)).toEqual([
    "REPORTS_ALL",
    "REPORTS_SALES",
    "REPORTS_APPOINTMENTS_INSIGHTS",
  ]);
});

// Matching ignores case, accepts deeper addresses and compares whole segments, so
// "/customersupport" does not mark "/customers". The expenses report is listed under reports in
// the menu, but its address marks expenses.
test.each([
  ["/home", "/home", null],
  ["/appointments/calendar", "/appointments", "/appointments/calendar"],
  ["/Appointments/Calendar/week", "/appointments", "/appointments/calendar"],
  ["/customers/details/42", "/customers", null],
  ["/customersupport", null, null],
  ["/expenses/reports", "/expenses", null],
  ["/reports/sales", "/reports", "/reports/sales"],
])("%s marks %s and in it %s", (pathname, selectedMenuItem, selectedSubMenuItem) => {
  expect(resolveSelectedNavItem(pathname, "b1")).toEqual({ selectedMenuItem, selectedSubMenuItem });
});

// Another branch's address marks nothing: with "b1" chosen, "/settings/bookings/b2" has no match.
// Without a branch the link is just "/settings/bookings/", which then matches the address of any
// branch.
test.each([
  ["b1", "/settings/bookings/b1/hours", "/settings/bookings/b1", null],
  ["b1", "/settings/bookings/b2", null, null],
  [undefined, "/settings/bookings/b2", "/settings/bookings/", null],
  [
    "b1",
    "/settings/communications/whatsapp/b1",
    "/settings/communications",
    "/settings/communications/whatsapp/b1",
  ],
])("in the settings of branch %s, %s marks %s and in it %s", (branchId, pathname, item, subItem) => {
  expect(resolveSelectedNavItem(pathname, branchId, "settings")).toEqual({
    selectedMenuItem: item,
    selectedSubMenuItem: subItem,
  });
});
