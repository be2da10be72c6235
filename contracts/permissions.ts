// What a member may do: one entry for each part of the dashboard.
export const PERMISSION_KEY = {
  pos: "pos",
  reporting: "reporting",
  reporting_self: "reporting_self",
  payment: "payment",
  payment_self: "payment_self",
  customers: "customers",
  catalogues: "catalogues",
  booking_self: "booking_self",
  booking_all: "booking_all",
  members: "members",
  commissions: "commissions",
  expenses: "expenses",
  tools: "tools",
  org_settings: "org_settings",
  branch_settings: "branch_settings",
  help: "help",
  report_daily_view: "report_daily_view",
  customers_contacts_hide: "customers_contacts_hide",
} as const;
export type PERMISSION_KEY = keyof typeof PERMISSION_KEY;

/** A higher level includes the lower ones. */
export const PERMISSION_LEVEL = { NO_ACCESS: 0, VIEW: 1, EDIT: 2, DELETE: 3 } as const;
export type PERMISSION_LEVEL = (typeof PERMISSION_LEVEL)[keyof typeof PERMISSION_LEVEL];

export type LevelledKey =
  | "reporting"
  | "reporting_self"
  | "payment"
  | "payment_self"
  | "customers"
  | "catalogues"
  | "booking_self"
  | "booking_all"
  | "members"
  | "expenses"
  | "tools";

/** A missing entry means no access. */
export type Permissions = Partial<Record<LevelledKey, PERMISSION_LEVEL>> & {
  pos?: boolean;
  report_daily_view?: boolean;
  customers_contacts_hide?: boolean;
  commissions?: { view_comms_value: boolean };
};
