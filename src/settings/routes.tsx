import { ROUTES } from "../core/addresses/ROUTES.ts";
import type { BuildRoutes } from "../shell/pages/AreaRoute.ts";

export const buildRoutes: BuildRoutes = () => [
  {
    path: ROUTES.ALL_SETTINGS,
    moduleName: "Settings",
    load: async () => (await import("./pages/home/SettingsHomePage.tsx")).SettingsHomePage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_GENERAL,
    moduleName: "Business General",
    load: async () => (await import("./pages/business/BusinessGeneralPage.tsx")).BusinessGeneralPage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH,
    moduleName: "Settings Branches",
    load: async () => (await import("./pages/branches/SettingsBranchesPage.tsx")).SettingsBranchesPage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH_CREATE,
    moduleName: "Branch Details",
    load: async () => (await import("./pages/branches/BranchDetailsPage.tsx")).BranchCreatePage,
  },
  {
    path: ROUTES.SETTINGS_BRANCH_DETAILS,
    moduleName: "Branch Details",
    load: async () => (await import("./pages/branches/BranchDetailsPage.tsx")).BranchDetailsPage,
  },
  {
    path: ROUTES.SETTINGS_BOOKINGS,
    moduleName: "Settings Bookings",
    load: async () => (await import("./pages/bookings/SettingsBookingsPage.tsx")).SettingsBookingsPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_CHARGES,
    moduleName: "Checkout Charges",
    load: async () => (await import("./pages/checkout/CheckoutChargesPage.tsx")).CheckoutChargesPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_PAYMENT_METHODS,
    moduleName: "Checkout Payment Methods",
    load: async () =>
      (await import("./pages/checkout/CheckoutPaymentMethodsPage.tsx")).CheckoutPaymentMethodsPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_DISPLAY,
    moduleName: "Checkout Display",
    load: async () => (await import("./pages/checkout/CheckoutDisplayPage.tsx")).CheckoutDisplayPage,
  },
  {
    path: ROUTES.SETTINGS_CHECKOUT_RECEIPT,
    moduleName: "Checkout Receipt",
    load: async () => (await import("./pages/checkout/CheckoutReceiptPage.tsx")).CheckoutReceiptPage,
  },
  {
    path: ROUTES.SETTINGS_QUOTATIONS,
    moduleName: "Quotations Settings",
    load: async () => (await import("./pages/quotations/QuotationsSettingsPage.tsx")).QuotationsSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_GENERAL,
    moduleName: "Account General",
    load: async () => (await import("./pages/account/AccountGeneralPage.tsx")).AccountGeneralPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_NOTIFICATIONS,
    moduleName: "Account Notifications",
    load: async () => (await import("./pages/account/NotificationSettingsPage.tsx")).NotificationSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_APPEARANCE,
    moduleName: "Account Appearance",
    load: async () => (await import("./pages/account/AppearancePage.tsx")).AppearancePage,
  },
  {
    path: ROUTES.SETTINGS_ACCOUNT_DATE_TIME,
    moduleName: "Account Date Time",
    load: async () => (await import("./pages/account/DateTimeSettingsPage.tsx")).DateTimeSettingsPage,
  },
  {
    path: ROUTES.SETTINGS_BUSINESS_DELETE_ACCOUNT,
    moduleName: "Delete Account",
    load: async () => (await import("./pages/account/DeleteAccountPage.tsx")).DeleteAccountPage,
  },
];
