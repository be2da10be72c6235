/** What a snapshot was taken of. */
export const SNAPSHOT_PURPOSE = {
  CUSTOMERS: "customers",
  CUSTOMER_PACKAGES: "customerPackages",
  PRODUCT_STOCK: "productStock",
} as const;
export type SNAPSHOT_PURPOSE = (typeof SNAPSHOT_PURPOSE)[keyof typeof SNAPSHOT_PURPOSE];

/** The `requestType` of a snapshot that somebody asked for. Any other was made by the service itself. */
export const MANUAL_SNAPSHOT = "manual";
