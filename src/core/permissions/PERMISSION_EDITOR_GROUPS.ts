// What the editor of a member's rights offers: a row for each part of the dashboard, in groups.
import type { Permissions } from "../../../contracts/permissions.ts";

/** A right by its name, or by the names of its record and of the field in it. */
export type PermissionEditorKey =
  Exclude<keyof Permissions, "commissions" | "tools"> | "commissions.view_comms_value";

/**
 * "view", "edit" and "delete" are the steps of a right with levels; "enabled" is the single choice
 * of a right that is on or off.
 */
export type PermissionSelection = "view" | "edit" | "delete" | "enabled";

interface PermissionEditorItem {
  key: PermissionEditorKey;
  label: string;
  i18nLabel: string;
  options: readonly { value: PermissionSelection; label: string; i18nLabel: string }[];
  /**
   * For a choice, the others that come with it. Rights with a single option have none.
   */
  relationships?: readonly { when: PermissionSelection; implies: readonly PermissionSelection[] }[];
}

interface PermissionEditorGroup {
  groupKey: string;
  groupLabel: string;
  groupI18nLabel: string;
  items: readonly PermissionEditorItem[];
}

/**
 * Without "as const" the value would widen to string and no longer fit PermissionSelection.
 */
const READ = { value: "view", label: "Read", i18nLabel: "Read" } as const;
/**
 * Needs no "as const" of its own, since the array takes over the exact type of READ.
 */
const READ_ONLY = { options: [READ] };
/**
 * Reads like READ to the person, but its value is "enabled": this right is a switch and has no
 * levels.
 */
const DAILY_REPORT = { options: [{ value: "enabled", label: "Read", i18nLabel: "Read" }] } as const;
const SWITCH = { options: [{ value: "enabled", label: "Enabled", i18nLabel: "Enabled" }] } as const;
/**
 * Each step lists all the lower ones, not just the next: "delete" names "edit" and "view", so one
 * lookup is enough and no chain has to be followed.
 */
const LEVELS = {
  options: [
    READ,
    { value: "edit", label: "Write", i18nLabel: "Write" },
    { value: "delete", label: "Delete", i18nLabel: "Delete" },
  ],
  relationships: [
    { when: "delete", implies: ["edit", "view"] },
    { when: "edit", implies: ["view"] },
  ],
} as const;

/**
 * Each item spreads one of the presets above, which brings its options and, for LEVELS, the
 * relationships; a new right needs only its key, its labels and the fitting preset. The keys are
 * checked against Permissions, so a right that is renamed there no longer compiles here. The value
 * of commissions is a field inside a record and is therefore named by a path with a dot, which
 * code that reads or writes the right has to split. "customers_contacts_hide" works the other way
 * round from its neighbours: by its label, enabling it hides something instead of granting it.
 */
export const PERMISSION_EDITOR_GROUPS: readonly PermissionEditorGroup[] = [
  {
    groupKey: "access",
    groupLabel: "Access",
    groupI18nLabel: "Access",
    items: [{ key: "pos", label: "POS Access", i18nLabel: "POSAccess", ...SWITCH }],
  },
  {
    groupKey: "bookings",
    groupLabel: "Bookings",
    groupI18nLabel: "Bookings",
    items: [
      { key: "booking_self", label: "Own Bookings", i18nLabel: "BookingSelf", ...LEVELS },
      { key: "booking_all", label: "All Bookings", i18nLabel: "BookingAll", ...LEVELS },
    ],
  },
  {
    groupKey: "catalogues",
    groupLabel: "Catalogues",
    groupI18nLabel: "Catalogues",
    items: [{ key: "catalogues", label: "Catalogues", i18nLabel: "Catalogues", ...LEVELS }],
  },
  {
    groupKey: "customers",
    groupLabel: "Customers",
    groupI18nLabel: "Customers",
    items: [
      { key: "customers", label: "Customers", i18nLabel: "Customers", ...LEVELS },
      {
        key: "customers_contacts_hide",
        label: "Hide Customer Contacts",
        i18nLabel: "HideCustomerContacts",
        ...SWITCH,
      },
    ],
  },
  {
    groupKey: "payments",
    groupLabel: "Payments",
    groupI18nLabel: "Payments",
    items: [
      { key: "payment_self", label: "Own Payments", i18nLabel: "OwnPayments", ...LEVELS },
      { key: "payment", label: "All Payments", i18nLabel: "AllPayments", ...LEVELS },
    ],
  },
  {
    groupKey: "reporting",
    groupLabel: "Reporting",
    groupI18nLabel: "Reporting",
    items: [
      { key: "reporting_self", label: "Own Reporting", i18nLabel: "OwnReporting", ...READ_ONLY },
      { key: "reporting", label: "All Reporting", i18nLabel: "AllReporting", ...READ_ONLY },
      { key: "report_daily_view", label: "End of Day Report", i18nLabel: "EndOfDayReport", ...DAILY_REPORT },
    ],
  },
  {
    groupKey: "expenses",
    groupLabel: "Expenses",
    groupI18nLabel: "Expenses",
    items: [{ key: "expenses", label: "Expenses", i18nLabel: "Expenses", ...LEVELS }],
  },
  {
    groupKey: "members",
    groupLabel: "Members",
    groupI18nLabel: "Members",
    items: [{ key: "members", label: "Members", i18nLabel: "Members", ...LEVELS }],
  },
  {
    groupKey: "commissions",
    groupLabel: "Commissions",
    groupI18nLabel: "Commissions",
    items: [
      {
        key: "commissions.view_comms_value",
        label: "View Commission Values",
        i18nLabel: "CommissionsViewValue",
        ...SWITCH,
      },
    ],
  },
];
