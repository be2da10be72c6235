/** The data sets that lists and forms ask about. */
export const RESOURCE_TYPE = {
  POS: "pos",
  REPORTING: "reporting",
  REPORTING_SELF: "reporting_self",
  PAYMENT: "payment",
  PAYMENT_SELF: "payment_self",
  CUSTOMER: "customers",
  CATALOGUES: "catalogues",
  /** No right of its own: for administrators only. */
  SETTINGS: "SETTINGS",
  BOOKING_SELF: "booking_self",
  BOOKING_ALL: "booking_all",
  COMMISSIONS: "commissions",
  MEMBERS: "members",
} as const;
export type RESOURCE_TYPE = (typeof RESOURCE_TYPE)[keyof typeof RESOURCE_TYPE];
