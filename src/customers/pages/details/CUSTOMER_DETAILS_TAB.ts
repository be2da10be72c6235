/** The tabs of a profile in their order on screen. Each is also the text key of its name. */
export const CUSTOMER_DETAILS_TAB = {
  Notes: "Notes",
  RecentActivities: "RecentActivities",
  Addresses: "Addresses",
  Bookings: "Bookings",
  Payments: "Payments",
  Communications: "Communications",
  Media: "Media",
} as const;
export type CUSTOMER_DETAILS_TAB = keyof typeof CUSTOMER_DETAILS_TAB;

export const isCustomerDetailsTab = (tab: unknown): tab is CUSTOMER_DETAILS_TAB =>
  Object.values<unknown>(CUSTOMER_DETAILS_TAB).includes(tab);
