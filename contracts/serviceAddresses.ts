// Where each service answers on the local platform; a deployment names its own addresses instead.
export const SERVICE_ADDRESS = {
  business: "/services/business",
  finance: "/services/finance",
  catalogue: "/services/catalogue",
  promotions: "/services/promotions",
  bookings: "/services/bookings",
  reports: "/services/reports",
  einvoice: "/services/einvoice",
  account: "/services/account",
  help: "/services/help",
  forms: "/services/forms",
} as const;

export type ServiceName = keyof typeof SERVICE_ADDRESS;

export const IDENTITY_ADDRESS = "/identity";
